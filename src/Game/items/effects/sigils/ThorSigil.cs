namespace Game;

/// <summary>雷神符印</summary>
public sealed class ThorSigil() : ChoiceSigil(BuffType.THUNDER, BuffLogicType.NoPrayerBuff);
