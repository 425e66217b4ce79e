namespace Engine;

/// <summary>A small wooden room: four echoes that feed themselves, blurred by two more.</summary>
internal sealed class Reverb
{
    private const float EchoFeedback = 0.78f;
    private const float BlurFeedback = 0.5f;
    private const float DampingFrequency = 3000;

    /// <summary>After so many samples a thousandth of a sound is left.</summary>
    public static readonly int Tail = Envelope.SamplesIn(1200);

    private static readonly float brightness = 1 - MathF.Exp(-MathF.Tau * DampingFrequency / AudioClip.SampleRate);

    /// <summary>The room returns as much energy as goes in, spread over time.</summary>
    private static readonly float echoLevel = MathF.Sqrt(1 - EchoFeedback * EchoFeedback) / 2;

    private readonly Line[] echoes = [new(29), new(37), new(41), new(43)];
    private readonly Line[] blurs = [new(5), new(1.7f)];

    /// <summary>Replaces a sound by what the room answers. The next call goes on where this one ended.</summary>
    public void Apply(Span<float> samples)
    {
        Span<float> input = stackalloc float[256];
        for (int at = 0; at < samples.Length; at += input.Length)
        {
            Span<float> block = samples.Slice(at, Math.Min(input.Length, samples.Length - at));
            block.CopyTo(input);
            block.Clear();
            foreach (Line echo in echoes)
                echo.AddEcho(input, block);
            foreach (Line blur in blurs)
                blur.Blur(block);
        }
    }

    private sealed class Line(float milliseconds)
    {
        private readonly float[] delayed = new float[Envelope.SamplesIn(milliseconds)];
        private int at;
        private float damped;

        public void AddEcho(ReadOnlySpan<float> input, Span<float> output)
        {
            for (int i = 0; i < output.Length; i++)
            {
                float heard = delayed[at];
                damped += brightness * (heard - damped);
                delayed[at] = input[i] + EchoFeedback * damped;
                output[i] += heard * echoLevel;
                Advance();
            }
        }

        public void Blur(Span<float> samples)
        {
            for (int i = 0; i < samples.Length; i++)
            {
                float heard = delayed[at];
                float kept = samples[i] + BlurFeedback * heard;
                delayed[at] = kept;
                samples[i] = heard - BlurFeedback * kept;
                Advance();
            }
        }

        private void Advance()
        {
            if (++at == delayed.Length)
                at = 0;
        }
    }
}
