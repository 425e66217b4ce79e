namespace Game;

/// <summary>繁茂神祈愿符印</summary>
public sealed class NourishPrayerSigil() : ChoiceSigil(BuffType.NOURISH, BuffLogicType.PrayerBuff, choices: 2);
