namespace Game;

/// <summary>雷神祈愿符印</summary>
public sealed class ThunderPrayerSigil() : ChoiceSigil(BuffType.THUNDER, BuffLogicType.PrayerBuff, choices: 2);
