namespace Game;

/// <summary>钥匙孔先生</summary>
public sealed class VoidTraceRuler() : HeraldSpirit(BuffType.SPACE, first: 5, later: 2, BuffLogicType.PrayerBuff);
