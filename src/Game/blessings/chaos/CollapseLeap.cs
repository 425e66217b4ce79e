namespace Game;

/// <summary>一脚踩空</summary>
public sealed class CollapseLeap() : GraceGivingPrayer(1, RogueBuffRarity.Legendary, "传说");
