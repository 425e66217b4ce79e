namespace Game;

/// <summary>破乱神祈愿符印</summary>
public sealed class ChaosPrayerSigil() : ChoiceSigil(BuffType.CHAOS, BuffLogicType.PrayerBuff);
