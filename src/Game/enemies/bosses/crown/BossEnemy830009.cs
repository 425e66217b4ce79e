namespace Game;

/// <summary>镇瓶石王: plain. One slot, one enormous blow.</summary>
public sealed class BossEnemy830009 : GuardianScript;
