namespace Game;

/// <summary>Chooses as many marks as a case allows, and submits.</summary>
public sealed class MarkPanelPlay : ScreenPlay
{
    public override PlayPriority Priority => PlayPriority.Panel;

    public override bool TryPlay(AutoPlayer player)
    {
        if (App.Current.Scenes.FindAll<MistNumberOperatePanelBaseCtrl>().LastOrDefault() is not { } panel)
            return false;

        List<MarkEntity> chosen = panel.selectedMarkEntities;
        return chosen.Count < panel.selectCountMax && player.TryTapAny(panel.Slots.Where(slot => !chosen.Contains(slot.Mark)))
            || player.TryTap(panel.submitButton.Object);
    }
}
