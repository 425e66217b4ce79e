namespace Game;

/// <summary>风箱伯</summary>
public sealed class BlazingTuneMaster() : HeraldSpirit(BuffType.FIRE, first: 60, later: 16);
