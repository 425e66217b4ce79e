namespace Game;

/// <summary>火神祈愿符印</summary>
public sealed class FirePrayerSigil() : ChoiceSigil(BuffType.FIRE, BuffLogicType.PrayerBuff, choices: 2);
