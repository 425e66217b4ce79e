namespace Game;

/// <summary>猎人神祈愿符印</summary>
public sealed class HunterPrayerSigil() : ChoiceSigil(BuffType.HUNTER, BuffLogicType.PrayerBuff, choices: 2);
