namespace Game;

/// <summary>Takes any option of an event that it can pay for, and goes on from the result.</summary>
public sealed class EventPlay : ScreenPlay
{
    // Below the choices that an option opens.
    public override PlayPriority Priority => PlayPriority.Detour;

    public override bool TryPlay(AutoPlayer player)
    {
        EventRoomService events = EventRoomService.Instance;
        if (events.ActivePanel is not { } panel)
            return false;
        if (!panel.IsChoosing)
            return player.TryTap(panel.resultOverlay.continueButton.Object);
        return panel.ArmedCard != null && IsPlayable(panel.ArmedCard)
            ? player.TryTap(panel.confirmButton.Object)
            : player.TryTapAny(panel.Cards.Where(IsPlayable));

        bool IsPlayable(EventOptionCardCtrl card) => events.CanExecuteOption(card.OptionIndex, showFailureToast: false);
    }
}
