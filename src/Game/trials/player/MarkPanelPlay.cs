/*
 * Builds the selection greedily over several calls: each adds the slot that scores best together
 * with the marks already selected, and the submit button follows once the limit is reached or no
 * slot improves the deck further. The selection is read from the panel each time, so nothing is
 * kept here between calls.
 */
namespace Game;

/// <summary>Chooses marks in a case one by one, for as long as each makes its deck better, and submits.</summary>
public sealed class MarkPanelPlay : ScreenPlay
{
    public override PlayPriority Priority => PlayPriority.Panel;

    public override bool TryPlay(AutoPlayer player)
    {
        if (!World.IsBlocked || App.Current.Scenes.FindAll<MistNumberOperatePanelBaseCtrl>().LastOrDefault() is not { } panel)
            return false;

        var prospects = new Prospects();
        List<MarkEntity> chosen = panel.selectedMarkEntities;
        // A slot has to beat the gain of the present selection, not zero: if that is 3, a slot
        // that would make it 5 stays and one that would make it 2 drops out. A wandering player
        // skips this test and goes on up to selectCountMax.
        List<MarkChoiceSlotCtrl> better =
        [
            .. panel.Slots.Where(slot => !chosen.Contains(slot.Mark) && panel.CanChoose(slot.Mark)
                && (player.Habits.Wanders || GainOf(slot) > GainWith(chosen))),
        ];
        return chosen.Count < panel.selectCountMax && better.Count > 0
            ? player.TryTapBest(better, GainOf)
            : player.TryTap(panel.submitButton.Object);

        float GainOf(MarkChoiceSlotCtrl slot) => GainWith([.. chosen, slot.Mark]);

        float GainWith(List<MarkEntity> marks) => prospects.GainOf(DeckAfter(panel, marks));
    }

    /// <summary>
    /// The run's deck as it would be after submitting. Chosen marks are taken out by uid and put
    /// back as panel.Changed returns them, except where a MistNumberGetMorePanelCtrl has isAdd
    /// false: then 12 marks with 2 of them chosen become 10.
    /// </summary>
    private static List<MarkEntity> DeckAfter(MistNumberOperatePanelBaseCtrl panel, List<MarkEntity> chosen)
    {
        List<MarkEntity> others = GamePlayInfo.Current.RunMarkEntities.FindAll(mark => !chosen.Exists(one => one.uid == mark.uid));
        return panel is MistNumberGetMorePanelCtrl more && !more.isAdd ? others : [.. others, .. chosen.Select(panel.Changed)];
    }
}
