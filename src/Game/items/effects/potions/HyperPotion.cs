namespace Game;

/// <summary>高级恢复药水</summary>
public sealed class HyperPotion() : HealingItem(share: 0.2f);
