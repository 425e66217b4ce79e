/*
 * Answers the blessing panel with one tap per call and keeps no state, reading the stage from the
 * panel each time. A picked blessing that needs room comes first, then a card awaiting its confirm
 * button, then the open offer. Prospects rates both the cards and what to give up, unless the
 * player's habits make it choose at random.
 */
namespace Game;

/// <summary>Takes the blessing that does most for what it has, for the one that it misses least; rerolls or passes a poor offer.</summary>
public sealed class BlessingChoicePlay : ScreenPlay
{
    private const float LeastGain = 0.015f;
    private const float GainThatNeedsNoReroll = 0.13f;
    private const int MostRerolls = 10;
    private const float ChanceOfWhim = 0.3f;

    public override PlayPriority Priority => PlayPriority.Panel;

    public override bool TryPlay(AutoPlayer player)
    {
        if (RunningChooseBuffPanelUICtrl.Instance is not { IsWaitingForPlayer: true } panel)
            return false;
        if (panel.PickedSlot.IfAlive() is { } picked)
            return TryGiveUp(player, picked.buffChoose);
        if (panel.ArmedSlot != null)
            return player.TryTap(panel.ArmedSlot.confirmButton.Object);
        if (player.Habits.Wanders && panel.CanReroll && player.Whims.Chance(ChanceOfWhim))
            return player.TryTap(RunningChooseBuffPanelUICtrl.RerollName);
        if (player.Habits.PicksBlessingsBlindly || player.Habits.Wanders)
            return player.TryTapAny(panel.Cards);

        // With a gain of 0.05 it rerolls while that is allowed, then takes the card, as 0.05 is
        // above LeastGain; with 0.01 it would abandon the offer instead. A tap that fails falls
        // through to the next choice.
        var prospects = new Prospects();
        (BuffChooseSlotUICtrl best, float gain) =
            panel.Cards.Select(card => (card, prospects.BestUseOf(card.buffChoose).Gain)).MaxBy(rated => rated.Gain);
        return gain < GainThatNeedsNoReroll && panel.CanReroll && !panel.rerollForFree && panel.Offer.RerollCount < MostRerolls
                && player.TryTap(RunningChooseBuffPanelUICtrl.RerollName)
            || gain < LeastGain && player.TryTap(RunningChooseBuffPanelUICtrl.AbandonName)
            || player.TryTap(best.Object);
    }

    private static bool TryGiveUp(AutoPlayer player, RogueBuffBase wanted)
    {
        if (RogueBuffDisplayPanel.Instance is not { } bar)
            return player.TryTap(RunningChooseBuffPanelUICtrl.AbandonName);
        bool isBlind = player.Habits.PicksBlessingsBlindly || player.Habits.Wanders;
        // Null lets the filter below pass each slot, so a blind player swaps out any of them.
        RogueBuffBase? least = isBlind ? null : new Prospects().BestUseOf(wanted).GivenUp;
        return player.TryTapAny(bar.Slots
            .Where(slot => least is null || slot.LinkedBuff == least).Select(slot => slot.swapButton));
    }
}
