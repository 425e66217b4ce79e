namespace Game;

/// <summary>空间神祈愿符印</summary>
public sealed class SpacePrayerSigil() : ChoiceSigil(BuffType.SPACE, BuffLogicType.PrayerBuff);
