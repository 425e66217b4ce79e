/*
 * Puts items and event options into the same terms as blessings, so that all of them can be
 * compared through a Reckoning. Of picks a function by the type of an item's effect, while Reckon
 * runs through an option's operations one after another and scales each by how likely and how
 * frequent it is. Gifts and Feeds are borrowed from BlessingLore.
 */
namespace Game;

/// <summary>What a player expects of the things that shops and events offer, in the words of a <see cref="Reckoning"/>.</summary>
public static class ItemLore
{
    private const float Choice = BlessingLore.Choice;

    /// <summary>
    /// An effect that isn't listed, or is null, leaves the reckoning as it was, unlike an unknown
    /// blessing, which still counts a little. A ChoiceSigil is worth 0.15 * 1.3 = 0.195 with a free
    /// slot and 0.09 without.
    /// </summary>
    public static Lore Of(ItemSO item) => item.onUseEffect switch
    {
        HeavenCurePotion => r => r.Counts(0.4f),
        HealingItem => r => r.Counts(0.07f * item.collapseNum),
        AttackBoostOrb => r => r.Adds(10),
        PortableArms => r => r.Adds(PortableArms.WhileHeld),
        VoidSteel => r => r.Multiplies(1 + VoidSteel.WhileHeld),
        DamageMultiplierOrb => r => r.Multiplies(1.05f),
        WoodFruit => r => r.Adds(0.2f * r.Standing.Attack).HealsOnce(-0.1f * r.Standing.MaxHealth),
        MaxHealthOrb => r => BlessingLore.Feeds(r, 15),
        SmallLifeOrb => r => BlessingLore.Feeds(r, 6),
        CrystalParcel => r => r.EarnsOnce(110),
        GraceSigil => r => BlessingLore.Gifts(r, 1, 0.6f * Choice),
        SpaceSigil or SpacePrayerSigil => r => r.Counts(2 * Choice),
        ChoiceSigil => r => r.Counts(Choice * (r.Standing.FreeSlots > 0 ? 1.3f : 0.6f)),
        ShadowBall => r => r.Grows(8),
        ElectrifiedBall or MiracleBall => r => r.Grows(1.8f),
        OreBall => r => r.Multiplies(1.17f),
        MatchBall or DynamiteBall or WheelBall => r => r.Counts(0.08f),
        MoisturizingBall => r => r.Heals(0.5f, 4),
        ValueBall => r => r.RaisesMarks(0.1f),
        LuckyBag or ColorBall or SmallBottomlessPit => r => r.Counts(0.03f),
        BossItem or TunnelDynamiteScript or FactionToken or VoidShopOrb => r => r.Counts(0.03f),
        _ => r => r,
    };

    /// <summary>Of the operations of an event's option.</summary>
    /// <param name="share">How likely they are.</param>
    public static Reckoning Reckon(Reckoning r, IEnumerable<EventOpData> ops, float share = 1) =>
        ops.Aggregate(r, (_, op) => Reckon(r, op, share * op.Times));

    /// <summary>
    /// Here times is the share multiplied by the repeats, so spending 40 crystals at a share of 0.5
    /// counts as -20. Random splits it by weight and goes back through the public Reckon: weights 1
    /// and 3 hand their branches 0.25 and 0.75 of it, and nested draws multiply further. Operations
    /// not listed change nothing.
    /// </summary>
    private static Reckoning Reckon(Reckoning r, EventOpData op, float times) => op.op switch
    {
        EventOps.SpendCrystal => r.EarnsOnce(-times * op.amount),
        EventOps.GrantCrystal or EventOps.GrantGold => r.EarnsOnce(times * EventRoomService.ResolveZoneScaledAmount(op.amounts, op.amount)),
        EventOps.SpendItem => r.Counts(-0.05f * times),
        EventOps.GrantItem or EventOps.MarkFloor or EventOps.MarkAdjust or EventOps.BuffRerollOwned => r.Counts(0.06f * times),
        EventOps.HealPct => r.HealsOnce(times * op.amount / 100 * r.Standing.MaxHealth),
        EventOps.MaxHpPct or EventOps.CurrentMaxHpPct => r.ToughensOnce(times * op.amount / 100 * r.Standing.MaxHealth),
        EventOps.EnergyGrant => r.EarnsOnce(times * op.amount),
        EventOps.BuffPick or EventOps.PrayerGrant or EventOps.DelayedReward => r.Counts(Choice * times),
        EventOps.BuffGrantRandom => BlessingLore.Gifts(r, 1, 0.7f * Choice * times),
        EventOps.BuffTag => r.Counts(2 * Choice * times),
        EventOps.Random => op.branches.Aggregate(
            r, (_, branch) => Reckon(r, branch.ops, times * branch.weight / op.branches.Sum(other => other.weight))),
        _ => r,
    };
}
