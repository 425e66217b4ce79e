/*
 * Adds and scales runs of samples in place, the arithmetic with which an effect joins its dry
 * sound to its room.
 */
namespace Engine;

internal static class Mixing
{
    /// <summary>Adds one signal to another at a loudness.</summary>
    public static void Add(Span<float> target, ReadOnlySpan<float> source, float gain)
    {
        int i = 0;
        var gains = new Vector<float>(gain);
        // Takes whole vectors only; the next loop adds the few samples left over. The target must
        // be at least as long as the source.
        for (; i <= source.Length - Vector<float>.Count; i += Vector<float>.Count)
            (new Vector<float>(target[i..]) + new Vector<float>(source[i..]) * gains).CopyTo(target[i..]);
        for (; i < source.Length; i++)
            target[i] += source[i] * gain;
    }

    public static void Scale(Span<float> samples, float gain)
    {
        foreach (ref float sample in samples)
            sample *= gain;
    }
}
