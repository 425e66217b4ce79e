namespace Game;

/// <summary>初级恢复药水</summary>
public sealed class BasicHealPotion() : HealingItem(share: 0.2f);
