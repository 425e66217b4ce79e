namespace Engine;

/// <summary>Something that can be rendered. <paramref name="source"/> is the text that decides how it sounds.</summary>
internal abstract class SoundRecipe(string address, string source)
{
    public string Address => address;

    public string Source => source;

    /// <summary>True when the end runs into the beginning.</summary>
    public abstract bool IsLoop { get; }

    public AudioClip Render() => new(address, RenderSamples(), IsLoop);

    protected abstract float[] RenderSamples();
}
