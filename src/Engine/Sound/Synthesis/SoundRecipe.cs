namespace Engine;

/// <summary>Something that can be rendered. <paramref name="source"/> is the text that decides how it sounds.</summary>
internal abstract class SoundRecipe(string address, string source)
{
    public string Address => address;

    public string Source => source;

    public AudioClip Render() => ClipOf(RenderSamples());

    /// <summary>Gives samples that were rendered now or earlier what the recipe says about their playing.</summary>
    public abstract AudioClip ClipOf(float[] samples);

    protected abstract float[] RenderSamples();
}
