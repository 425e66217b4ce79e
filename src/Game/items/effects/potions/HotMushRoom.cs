namespace Game;

/// <summary>热蘑菇</summary>
public sealed class HotMushRoom() : HealingItem(points: 30);
