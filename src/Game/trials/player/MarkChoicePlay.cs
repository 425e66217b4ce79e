/*
 * Works in two steps over separate calls: while no slot is armed it taps one or abandons the
 * offer, and once ArmedSlot is set a later call taps the button that confirms. Mark and ball
 * panels share this path and differ in the button names and in whether the offer can be declined.
 * Nothing is remembered between calls, as the panel's own state tells which step is due.
 */
namespace Game;

/// <summary>Takes the offered mark that makes its deck best, if one makes it better; uses the best of the offered balls at once.</summary>
public sealed class MarkChoicePlay : ScreenPlay
{
    public override PlayPriority Priority => PlayPriority.Panel;

    public override bool TryPlay(AutoPlayer player)
    {
        if (!World.IsBlocked || App.Current.Scenes.Find<MarkChoicePanel>() is not { CanChoose: true } panel)
            return false;
        bool offersMarks = panel is MistNumberSelectPanelCtrl;
        if (panel.ArmedSlot != null)
            return player.TryTap(offersMarks ? MistNumberSelectPanelCtrl.ConfirmName : WorkshopBallSelectPanelCtrl.TakeAndUseName);

        var prospects = new Prospects();
        // Only the mark panel is ever abandoned, and only if no slot has a gain above 0; a player
        // that wanders never declines.
        return offersMarks && !player.Habits.Wanders && panel.Slots.All(slot => GainOf(slot) <= 0)
            ? player.TryTap(MistNumberSelectPanelCtrl.AbandonName)
            : player.TryTapBest(panel.Slots.Where(IsOfUse).DefaultIfEmpty(panel.Slots[0]), GainOf);

        // Only a plain false from CanUse rules a slot out; a missing item or effect gives null,
        // which passes. If no slot passes, the first one is offered to the tap, so Slots must not
        // be empty.
        static bool IsOfUse(MarkChoiceSlotCtrl slot) => slot.Mark.itemMarkSO?.onUseEffect?.CanUse() != false;

        float GainOf(MarkChoiceSlotCtrl slot) => slot.Mark.itemMarkSO is { } ball
            ? prospects.GainOf(ItemLore.Of(ball))
            : prospects.GainOf([.. GamePlayInfo.Current.RunMarkEntities, slot.Mark]);
    }
}
