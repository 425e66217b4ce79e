namespace Game;

/// <summary>战神符印</summary>
public sealed class WarSigil() : ChoiceSigil(BuffType.WAR, BuffLogicType.NoPrayerBuff);
