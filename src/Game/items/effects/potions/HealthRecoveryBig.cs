namespace Game;

/// <summary>盛宴食盒</summary>
public sealed class HealthRecoveryBig() : HealingItem(points: 300);
