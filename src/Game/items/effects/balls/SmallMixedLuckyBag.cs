namespace Game;

/// <summary>零碎布袋</summary>
public sealed class SmallMixedLuckyBag() : LuckyBag(offered: 3, picks: 1);
