namespace HourGlassSpace;

/// <summary>A pool of spirits, and the player's draws from it so far.</summary>
public sealed record PoolInfo(List<SpiritSO> SpiritList, int DrawedCount, List<DrawLog> DrawLogList);

public sealed record DrawLog(string? DrawDate, string? DrawSpiritName);
