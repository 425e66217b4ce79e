namespace Game;

/// <summary>中级恢复药水</summary>
public sealed class ExperHealPotion() : HealingItem(share: 0.2f);
