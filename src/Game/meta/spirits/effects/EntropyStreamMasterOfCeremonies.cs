namespace Game;

/// <summary>歪嘴骰</summary>
public sealed class EntropyStreamMasterOfCeremonies() : HeraldSpirit(BuffType.CHAOS, first: 5, later: 2);
