namespace Game.Tests.Fixtures;

/// <summary>Sparring with one blessing, granted before the first hand is dealt.</summary>
internal sealed class BlessingFight(int oid, string hand = Sparring.PlainHand, Func<BattlePlan, BattlePlan>? change = null)
    : Sparring(hand, plan => (change ?? (same => same))(plan with { Blessings = [oid] }))
{
    /// <summary>Null for a prayer, which is not kept.</summary>
    public RogueBuffBase? Blessing => Run.OwnedBuffs.FirstOrDefault(owned => owned.oId == oid);
}
