namespace Game;

/// <summary>晨露药水</summary>
public sealed class HeavenCurePotion() : HealingItem(share: 1);
