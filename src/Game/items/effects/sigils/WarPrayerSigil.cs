namespace Game;

/// <summary>战神祈愿符印</summary>
public sealed class WarPrayerSigil() : ChoiceSigil(BuffType.WAR, BuffLogicType.PrayerBuff, choices: 2);
