namespace Game;

/// <summary>鎏金符印</summary>
public sealed class ShineSigil() : GraceSigil(RogueBuffRarity.Rare, crystals: 100);
