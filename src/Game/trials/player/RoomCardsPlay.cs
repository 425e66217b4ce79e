/*
 * Chooses in two steps over separate calls: it taps the card with the highest score, and confirms
 * once a card is armed. The score is what Prospects makes of the rewards that Reckon enters for
 * the room, less what DangerOf expects its fights to cost. Both sides use the same Prospects, so
 * they judge the player in the same state.
 */
namespace Game;

/// <summary>Enters the room whose rewards outweigh its danger most.</summary>
public sealed class RoomCardsPlay : ScreenPlay
{
    private const float MinionHealthRate = 450;
    private const float EliteHealthRate = 950;

    /// <summary>What a beaten enemy leaves, for the run and for the town.</summary>
    private const float LootWorth = 0.04f;

    public override PlayPriority Priority => PlayPriority.WayOn;

    public override bool TryPlay(AutoPlayer player)
    {
        if (GameManager.InstanceOrNull == null || !GameInfoManager.Instance.getCurrentRoomInfo().RoomChoicesGenerated
            || App.Current.Scenes.Find<RoomSelectController>() is not { } cards)
            return false;
        if (cards.Slots.Any(card => card.IsArmed))
            return player.TryTap(RoomSelectSlotCtrl.ConfirmButtonName);

        var prospects = new Prospects();
        return player.TryTapBest(cards.Slots, card => prospects.GainOf(r => Reckon(r, card.Room)) - DangerOf(card.Room, prospects));
    }

    /// <summary>
    /// Trade, event, workshop and spring rooms get fixed estimates, whatever their drops. In other
    /// rooms an elite counts as one and a half normal enemies: two normal and one elite give 0.04 ×
    /// 3.5 = 0.14, to which the blessings among the drops are added.
    /// </summary>
    private static Reckoning Reckon(Reckoning r, RoomSelectParam room) => room.RoomType switch
    {
        RoomType.TRADE => r.EarnsOnce(0.4f * r.Standing.Crystals),
        RoomType.EVENT => r.Counts(1.2f * BlessingLore.Choice).HealsOnce(0.1f * r.Standing.MaxHealth),
        RoomType.WORKSHOP or RoomType.SPRING => r.Counts(0.1f).HealsOnce(RewardManager.HealShare * r.Standing.MaxHealth),
        _ => r.Counts(LootWorth * (room.NormalEnemyCount + 1.5f * room.EliteEnemyCount))
            .Counts(room.ResolvedDrops.Where(drop => drop.Type.IsBlessing()).Sum(drop => WorthOf(drop, r.Standing))),
    };

    /// <summary>
    /// The factors multiply: a WAR blessing of type BUFF is worth 0.6 × 1.8 = 1.08 choices while a
    /// slot is free, and 0.6 when none is.
    /// </summary>
    private static float WorthOf(ResolvedDropItem blessing, Standing standing) => BlessingLore.Choice
        * (blessing.BuffType is BuffType.WAR or BuffType.HUNTER ? 0.6f : 1)
        * (blessing.Type == DropType.BUFF && standing.FreeSlots > 0 ? 1.8f : 1);

    private static float DangerOf(RoomSelectParam room, Prospects prospects)
    {
        int fights = room.NormalEnemyCount + room.EliteEnemyCount;
        // The mean over the room's enemies: one normal and one elite give (450 + 950) / 2 = 700.
        // Without Math.Max a room with no enemies would divide 0 by 0, and the resulting NaN would
        // spoil the comparison of cards.
        float healthRate = (MinionHealthRate * room.NormalEnemyCount + EliteHealthRate * room.EliteEnemyCount) / Math.Max(1, fights);
        // The danger is reckoned for the next room, hence Room + 1. One elite is enough to raise
        // the attack rate for all fights of the room.
        return Danger.Of(prospects, prospects.Standing.Room + 1, healthRate, attackRate: room.EliteEnemyCount > 0 ? 130 : 100, fights);
    }
}
