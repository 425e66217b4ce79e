namespace Game;

/// <summary>火神双符印</summary>
public sealed class ShiningFireGodSigili() : ChoiceSigil(BuffType.FIRE, BuffLogicType.NoPrayerBuff, choices: 2);
