namespace Engine;

/// <summary>A seeded random source; the same seed gives the same draws on every machine and version.</summary>
public sealed class RandomSource
{
    private const ulong Multiplier = 6364136223846793005;
    private const ulong Increment = 1442695040888963407;

    private ulong state;

    public RandomSource(ulong seed) => Reseed(seed);

    /// <summary>Grows with every draw.</summary>
    public long Draws { get; private set; }

    public void Reseed(ulong seed)
    {
        state = seed + Increment;
        NextBits();
    }

    /// <summary>From <paramref name="low"/> to below <paramref name="high"/>; low when the range is empty.</summary>
    public int Range(int low, int high)
    {
        if (high <= low)
            return low;
        uint span = (uint)((long)high - low);
        uint tooLow = (0u - span) % span;
        uint bits;
        do
            bits = NextBits();
        while (bits < tooLow);
        return (int)(low + bits % span);
    }

    /// <summary>From 0 to below 1.</summary>
    public float Value() => (NextBits() >> 8) * (1f / (1 << 24));

    public float Range(float low, float high) => low + (high - low) * Value();

    /// <summary>True with the given probability: never at 0, always at 1.</summary>
    public bool Chance(float probability) => Value() < probability;

    public T Pick<T>(IReadOnlyList<T> items) => items[Range(0, items.Count)];

    public void Shuffle<T>(IList<T> items)
    {
        for (int i = items.Count - 1; i > 0; i--)
        {
            int other = Range(0, i + 1);
            (items[i], items[other]) = (items[other], items[i]);
        }
    }

    // PCG-XSH-RR: small, fast, and fixed here for good, since maps are kept as seeds.
    private uint NextBits()
    {
        Draws++;
        ulong old = state;
        state = old * Multiplier + Increment;
        uint mixed = (uint)((old >> 18 ^ old) >> 27);
        return uint.RotateRight(mixed, (int)(old >> 59));
    }
}
