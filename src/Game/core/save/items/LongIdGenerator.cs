namespace Persistence;

/// <summary>Rising ids of 64 bits: milliseconds (41 bits), the device's node (10) and a sequence (13).</summary>
public sealed class LongIdGenerator
{
    public const string NodeKey = "LongIdGenerator.Node";
    public const int MaxNode = (1 << BitsNode) - 1;
    public const int MaxSeq = (1 << BitsSeq) - 1;

    private const int BitsTime = 41;
    private const int BitsNode = 10;
    private const int BitsSeq = 13;
    private const int ShiftNode = BitsSeq;
    private const int ShiftTime = BitsNode + BitsSeq;

    // The highest of the time's bits is the sign, and an id below 1 means "not stored".
    private const long MaxTime = (1L << (BitsTime - 1)) - 1;

    public static readonly DateTime EpochUtc = new(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    private readonly Lock gate = new();
    private readonly Clock clock = App.Current.Clock;
    private readonly long node;
    private long lastMs;
    private int sequence;

    public LongIdGenerator(int node)
    {
        if (node is < 0 or > MaxNode)
            throw new ArgumentOutOfRangeException(nameof(node), $"node must be 0..{MaxNode}");
        this.node = node;
    }

    public static DateTime GetTimeUtc(long id) => EpochUtc.AddMilliseconds(id >> ShiftTime);

    public static int GetNode(long id) => (int)(id >> ShiftNode) & MaxNode;

    public static int GetSequence(long id) => (int)id & MaxSeq;

    /// <summary>Drawn once from the device's id, then kept in the preferences.</summary>
    public static int GetOrCreateNode(string saveSlotName)
    {
        if (Preferences.GetInt(NodeKey, -1) is >= 0 and <= MaxNode and var known)
            return known;
        int node = (int)(FNV1a32($"{Device.Id}#{saveSlotName}") & MaxNode);
        Preferences.SetInt(NodeKey, node);
        Preferences.Save();
        return node;
    }

    public static uint FNV1a32(string text) => text.Aggregate(2166136261, (hash, unit) => (hash ^ unit) * 16777619);

    /// <summary>Where the clock stands still or goes back, the generator's own time moves on. Any thread may call it.</summary>
    public long Next()
    {
        lock (gate)
        {
            long now = UtcSinceEpochMs();
            if (now > lastMs)
            {
                lastMs = now;
                sequence = 0;
            }
            else if (++sequence > MaxSeq)
            {
                lastMs++;
                sequence = 0;
            }
            return lastMs << ShiftTime | node << ShiftNode | (long)sequence;
        }
    }

    // Room is left for ids that run ahead of a clock set far into the future.
    private long UtcSinceEpochMs() => Math.Clamp((long)(clock.UtcNow - EpochUtc).TotalMilliseconds, 0, MaxTime - uint.MaxValue);
}
