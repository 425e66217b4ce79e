namespace Game;

/// <summary>双份布袋</summary>
public sealed class LargeLuckyBag() : LuckyBag(offered: 5, picks: 2);
