namespace Game;

/// <summary>镇上炖锅</summary>
public sealed class HealthRecoveryNormal() : HealingItem(points: 200);
