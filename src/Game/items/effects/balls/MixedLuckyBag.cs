namespace Game;

/// <summary>鼓鼓布袋</summary>
public sealed class MixedLuckyBag() : LuckyBag(offered: 5, picks: 1);
