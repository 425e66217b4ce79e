namespace Game;

/// <summary>火神符印</summary>
public sealed class FireGodSigil() : ChoiceSigil(BuffType.FIRE, BuffLogicType.NoPrayerBuff);
