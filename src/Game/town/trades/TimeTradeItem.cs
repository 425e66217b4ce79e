namespace Game;

/// <summary>A trade that takes time and has begun.</summary>
public sealed record TimeTradeItem(ItemSO itemSO, string tradeId, long estimateTimeTimestamp, DateTime EstimateDoneTime, bool isAchievAble);
