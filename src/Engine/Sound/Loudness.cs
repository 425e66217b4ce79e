namespace Engine;

/// <summary>
/// How loud an ear finds a sound that comes from both speakers, in LUFS: the measure by which broadcasts and games are levelled
/// (ITU-R BS.1770).
/// </summary>
public static class Loudness
{
    /// <summary>What is not louder counts as silence, and silence as so loud.</summary>
    private const float Silence = -70;

    /// <summary>Blocks so far below the mean of the others are pauses.</summary>
    private const float RelativeGate = -10;

    /// <summary>The measure's own constant, and a second speaker.</summary>
    private const float Offset = -0.691f + 3.01f;

    private const int Block = AudioClip.SampleRate * 4 / 10;
    private const int Stride = Block / 4;

    /// <summary>The mean of all that is not a pause.</summary>
    public static float Integrated(ReadOnlySpan<float> samples)
    {
        List<double> blocks = Blocks(samples, Block, Stride);
        blocks.RemoveAll(energy => InDecibels(energy) <= Silence);
        if (blocks.Count == 0)
            return Silence;
        float gate = InDecibels(blocks.Average()) + RelativeGate;
        return InDecibels(blocks.Where(energy => InDecibels(energy) >= gate).Average());
    }

    /// <summary>The loudest stretch of so many seconds: what counts in a short sound.</summary>
    public static float Loudest(ReadOnlySpan<float> samples, float seconds)
    {
        int length = (int)(seconds * AudioClip.SampleRate);
        return InDecibels(Blocks(samples, length, Math.Max(1, length / 4)).Max());
    }

    /// <summary>The mean weighted energy of each block. A sound that is shorter than one counts as if silence followed.</summary>
    private static List<double> Blocks(ReadOnlySpan<float> samples, int length, int stride)
    {
        var sums = new double[samples.Length + 1];
        var head = new Biquad(1.53512485958697, -2.69169619, 1.19839281, -1.69065929, 0.73248077);
        var rumble = new Biquad(1, -2, 1, -1.99004745, 0.99007225);
        for (int i = 0; i < samples.Length; i++)
        {
            double heard = rumble.Next(head.Next(samples[i]));
            sums[i + 1] = sums[i] + heard * heard;
        }
        var blocks = new List<double>();
        int start = 0;
        do
        {
            blocks.Add((sums[Math.Min(start + length, samples.Length)] - sums[start]) / length);
            start += stride;
        } while (start + length <= samples.Length);
        return blocks;
    }

    private static float InDecibels(double energy) => MathF.Max(Silence, Offset + 10 * (float)Math.Log10(energy));

    private struct Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        private double z1, z2;

        public double Next(double x)
        {
            double y = b0 * x + z1;
            z1 = b1 * x - a1 * y + z2;
            z2 = b2 * x - a2 * y;
            return y;
        }
    }
}
