namespace Game;

/// <summary>旅人姜汤</summary>
public sealed class HealthRecoveryTiny() : HealingItem(points: 100);
