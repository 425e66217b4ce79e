namespace Game;

/// <summary>繁茂神双符印</summary>
public sealed class ShiningFlourishSigil() : ChoiceSigil(BuffType.NOURISH, BuffLogicType.NoPrayerBuff, choices: 2);
