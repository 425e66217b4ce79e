namespace Game;

/// <summary>Takes any of the offered blessings, in exchange for any other if it must; now and then it rerolls or takes crystals.</summary>
public sealed class BlessingChoicePlay : ScreenPlay
{
    private const float RerollChance = 0.2f;
    private const float AbandonChance = 0.1f;
    private const float ReturnChance = 0.15f;

    public override PlayPriority Priority => PlayPriority.Panel;

    public override bool TryPlay(AutoPlayer player)
    {
        if (RunningChooseBuffPanelUICtrl.Instance is not { IsWaitingForPlayer: true } panel)
            return false;
        if (panel.IsInSwapMode)
        {
            return player.Whims.Chance(ReturnChance) && player.TryTap(RunningChooseBuffPanelUICtrl.ReturnName)
                || player.TryTapAny(RogueBuffDisplayPanel.Instance!.Slots.Select(slot => slot.swapButton));
        }
        if (panel.ArmedSlot != null)
            return player.TryTap(panel.ArmedSlot.confirmButton.Object);

        return panel.CanAffordReroll && player.Whims.Chance(RerollChance) && player.TryTap(RunningChooseBuffPanelUICtrl.RerollName)
            || player.Whims.Chance(AbandonChance) && player.TryTap(RunningChooseBuffPanelUICtrl.AbandonName)
            || player.TryTapAny(panel.Cards);
    }
}
