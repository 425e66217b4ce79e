namespace Game;

/// <summary>空间神符印: this god has only prayers.</summary>
public sealed class SpaceSigil() : ChoiceSigil(BuffType.SPACE, BuffLogicType.PrayerBuff);
