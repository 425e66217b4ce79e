namespace Game;

/// <summary>Takes the option of an event that promises most of those that it can pay for, and goes on from the result.</summary>
public sealed class EventPlay : ScreenPlay
{
    // Below the choices that an option opens.
    public override PlayPriority Priority => PlayPriority.Detour;

    public override bool TryPlay(AutoPlayer player)
    {
        EventRoomService events = EventRoomService.Instance;
        if (events.ActivePanel.IfAlive() is not { } panel)
            return false;
        if (!panel.IsChoosing)
            return player.TryTap(panel.resultOverlay.continueButton.Object);
        if (panel.ArmedCard != null && IsPlayable(panel.ArmedCard))
            return player.TryTap(panel.confirmButton.Object);

        if (player.Habits.Wanders)
            return player.TryTapInList(player.Whims.Pick([.. panel.Cards.Living().Where(IsPlayable)]));
        var prospects = new Prospects();
        return panel.Cards.Living().Where(IsPlayable).MaxBy(card => prospects.GainOf(r => ItemLore.Reckon(r, card.Option.ops))) is { } best
            && player.TryTapInList(best);

        bool IsPlayable(EventOptionCardCtrl card) => events.CanExecuteOption(card.OptionIndex, showFailureToast: false);
    }
}
