using System.Collections.Concurrent;

namespace Game;

/// <summary>The effects and tunes as entries of the catalog.</summary>
public static class SoundAssets
{
    public const string Label = "Audios";

    private const string CacheFolder = "sounds";

    // Effects are small and all games of the process share them; a tune is megabytes and comes from the disk's cache each time.
    private static readonly ConcurrentDictionary<string, AudioClip?> effects = new();

    private static readonly string bakedFolder = Path.Combine(Art.Sources.Baked, CacheFolder);

    private static readonly Lazy<SoundBook> book = new(() =>
        SoundBook.Read(ContentFiles.Text("sounds.json"), ContentFiles.Text("music.json")).KeptIn(bakedFolder));

    /// <summary>It keeps its sounds among the baked art, where the build renders them.</summary>
    public static SoundBook Book => book.Value;

    /// <summary>An installed game may not write beside itself: a sound that it lacks is kept in the data folder.</summary>
    public static AssetSource SourceFor(string dataFolder) => AssetSource.Of<AudioClip>(() =>
    {
        SoundBook kept = dataFolder == "" ? Book : Book.KeptIn(bakedFolder, Path.Combine(dataFolder, CacheFolder));
        foreach (string fault in kept.Faults)
            Log.Error($"[SoundAssets] {fault}");
        return kept.Addresses.Select(address =>
            Asset.Of(
                address, () => IsMusic(address) ? kept.Load(address) : effects.GetOrAdd(address, kept.Load), Label) with
            { IsSlow = true });
    });

    /// <summary>Stands before the real tunes where nobody listens: reading them takes a quarter of a simulated run's time.</summary>
    public static AssetSource SilentTunes { get; } = AssetSource.Of<AudioClip>(() => Book.Addresses.Where(IsMusic)
        .Select(address => Asset.Of(address, () => new AudioClip(address, new float[AudioClip.SampleRate / 100], isLoop: true))));

    public static bool IsMusic(string address) => address.EndsWith(AudioManager.bmgPostfix, StringComparison.OrdinalIgnoreCase);
}
