namespace Game;

/// <summary>乱塞两件</summary>
public sealed class ChaosPack() : GraceGivingPrayer(2, RogueBuffRarity.Rare, "稀有");
