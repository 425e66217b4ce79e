namespace HourGlassSpace;

/// <summary>What a draw from a pool of spirits has brought.</summary>
public sealed record DrawResult(List<SpiritSO> SpiritList, int SpiritDustCount = 0, int GemCount = 0);
