namespace Game;

/// <summary>Takes any of the offered marks or balls; now and then it leaves a mark.</summary>
public sealed class MarkChoicePlay : ScreenPlay
{
    private const float LeaveChance = 0.15f;

    public override PlayPriority Priority => PlayPriority.Panel;

    public override bool TryPlay(AutoPlayer player)
    {
        if (App.Current.Scenes.Find<MarkChoicePanel>() is not { CanChoose: true } panel)
            return false;
        if (panel.ArmedSlot == null)
            return player.TryTapAny(panel.Slots);

        if (panel is MistNumberSelectPanelCtrl)
        {
            return player.TryTap(
                player.Whims.Chance(LeaveChance) ? MistNumberSelectPanelCtrl.AbandonName : MistNumberSelectPanelCtrl.ConfirmName);
        }

        return player.Whims.Chance(0.5f) && player.TryTap(WorkshopBallSelectPanelCtrl.TakeName)
            || player.TryTap(WorkshopBallSelectPanelCtrl.TakeAndUseName);
    }
}
