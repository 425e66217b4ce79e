namespace Game;

/// <summary>破乱神符印</summary>
public sealed class ChaosSigil() : ChoiceSigil(BuffType.CHAOS, BuffLogicType.NoPrayerBuff);
