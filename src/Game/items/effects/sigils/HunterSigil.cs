namespace Game;

/// <summary>猎人神符印</summary>
public sealed class HunterSigil() : ChoiceSigil(BuffType.HUNTER, BuffLogicType.NoPrayerBuff);
