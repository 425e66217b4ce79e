namespace KelmoroScript.SceneSystem;

/// <summary>Picks the blessings that are offered or granted.</summary>
public sealed partial class GameManager
{
    // TODO: all below.
    public RogueBuffBase? GetBuffObject(
        BuffType selectBuffType, BuffLogicType buffLogicType, RogueBuffRarity selectRogueBuffRarity = RogueBuffRarity.Default,
        IReadOnlySet<int>? excludeOids = null, RogueBuffRarity maxRarity = RogueBuffRarity.Default, bool strictRarity = false) => null;

    public List<RogueBuffBase> GetToSelectBuffObjectRandom(
        BuffType selectBuffType, BuffLogicType buffLogicType, RogueBuffRarity selectRogueBuffRarity, int selectNum,
        RogueBuffRarity maxRarity = RogueBuffRarity.Default, bool strictRarity = false) => [];

    public List<RogueBuffBase> GetInitialRunBuffOffer(BuffType buffType, int count) => [];

    public List<RogueBuffBase> GetRandomMixedOfferBuffs(int count) => [];

    public bool HasSelectableBuffForRequest(
        BuffType buffType, BuffLogicType buffLogicType, RogueBuffRarity requestedRarity,
        RogueBuffRarity maxRarity = RogueBuffRarity.Default, bool strictRarity = false, IReadOnlySet<int>? excludeOids = null) => false;

    public BuffType GetDropItemBuffType() => BuffType.DEFAULT;
}
