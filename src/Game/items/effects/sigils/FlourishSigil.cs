namespace Game;

/// <summary>繁茂神符印</summary>
public sealed class FlourishSigil() : ChoiceSigil(BuffType.NOURISH, BuffLogicType.NoPrayerBuff);
