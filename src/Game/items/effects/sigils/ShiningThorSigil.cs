namespace Game;

/// <summary>雷神双符印</summary>
public sealed class ShiningThorSigil() : ChoiceSigil(BuffType.THUNDER, BuffLogicType.NoPrayerBuff, choices: 2);
