namespace Engine;

/// <summary>
/// The recipes of all effects and tunes. It never changes once it is read, so any thread may load from it.
/// </summary>
public sealed class SoundBook
{
    private readonly IReadOnlyDictionary<string, SoundRecipe> recipes;
    private readonly SoundCache? cache;

    internal SoundBook(IReadOnlyDictionary<string, SoundRecipe> recipes, IReadOnlyList<string> faults, SoundCache? cache = null)
    {
        this.recipes = recipes;
        this.cache = cache;
        Faults = faults;
    }

    /// <summary>What is wrong with the recipes, one line an entry. A faulty entry is left out, the others sound.</summary>
    public IReadOnlyList<string> Faults { get; }

    public IEnumerable<string> Addresses => recipes.Keys;

    /// <summary>Reads the texts of the two recipe files.</summary>
    /// <param name="sounds">A list of effects.</param>
    /// <param name="music">Instruments, sections and the tunes made of them.</param>
    public static SoundBook Read(string sounds, string music) => new SoundBookReader().Read(sounds, music);

    /// <summary>The same book, keeping what it renders for later starts: in the first of these folders that can be written.</summary>
    public SoundBook KeptIn(params string[] folders) => new(recipes, Faults, new SoundCache(folders));

    /// <summary>Makes a sound, or reads it when it was made before. The first time a tune takes a good part of a second.</summary>
    /// <returns>Nothing when the book has no such sound.</returns>
    public AudioClip? Load(string address)
    {
        if (!recipes.TryGetValue(address, out SoundRecipe? recipe))
            return null;
        return cache is null ? recipe.Render() : cache.Load(recipe);
    }
}
