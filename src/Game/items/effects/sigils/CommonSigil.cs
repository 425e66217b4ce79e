namespace Game;

/// <summary>无名符印</summary>
public sealed class CommonSigil() : GraceSigil(RogueBuffRarity.Common, crystals: 50);
