namespace Engine;

/// <summary>The layers that sound together, and the share of the room in what is heard.</summary>
internal sealed class Timbre
{
    private readonly SoundLayer[] layers;

    /// <param name="layers">Layers between semicolons.</param>
    /// <param name="reverb">Share of the reverb in percent.</param>
    public Timbre(string layers, float reverb)
    {
        this.layers = layers.Split(';').Select(ParseLayer).ToArray();
        Reverb = reverb is >= 0 and <= 100 ? reverb / 100 : throw new FormatException($"a reverb of {reverb} % is impossible");
    }

    /// <summary>From 0, dry, to 1.</summary>
    public float Reverb { get; }

    /// <summary>True when it sounds as long as its note lasts.</summary>
    public bool IsHeld => layers.Any(layer => layer.Envelope.IsHeld);

    /// <summary>Sounds once without the room. Fixed pitches ignore the frequency, struck layers the held time.</summary>
    public float[] Strike(float frequency = 0, int heldSamples = 0)
    {
        var sound = new float[layers.Max(layer => layer.End(heldSamples))];
        for (int i = 0; i < layers.Length; i++)
            layers[i].AddTo(sound, frequency, heldSamples, seed: (uint)i);
        return sound;
    }

    private static SoundLayer ParseLayer(string text, int index)
    {
        try
        {
            return SoundLayer.Parse(text);
        }
        catch (FormatException fault)
        {
            throw new FormatException($"layer {index + 1}, \"{text.Trim()}\": {fault.Message}");
        }
    }
}
