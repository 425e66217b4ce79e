namespace Game;

/// <summary>别往里看</summary>
public sealed class AbyssBox() : GraceGivingPrayer(1, RogueBuffRarity.Epic, "史诗");
