namespace Game;

/// <summary>Enters any of the next rooms; now and then it reads a card before it goes.</summary>
public sealed class RoomCardsPlay : ScreenPlay
{
    private const float ChanceToRead = 0.2f;

    public override PlayPriority Priority => PlayPriority.WayOn;

    public override bool TryPlay(AutoPlayer player)
    {
        if (GameManager.InstanceOrNull == null || !GameInfoManager.Instance.getCurrentRoomInfo().RoomChoicesGenerated
            || App.Current.Scenes.Find<RoomSelectController>() is not { } cards)
            return false;
        if (cards.Slots.Any(card => card.IsArmed))
            return player.TryTap(RoomSelectSlotCtrl.ConfirmButtonName);
        if (!player.TryTapAny(cards.Slots))
            return false;
        if (player.Whims.Chance(ChanceToRead))
        {
            player.Finger.Hold(player.Whims.Pick(cards.Slots).Object);
            player.Finger.LetGo();
        }
        return true;
    }
}
