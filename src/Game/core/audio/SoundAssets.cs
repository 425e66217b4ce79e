using System.Collections.Concurrent;

namespace Game;

/// <summary>The effects and tunes as entries of the catalog.</summary>
public static class SoundAssets
{
    public const string Label = "Audios";

    // Effects are small and all games of the process share them; a tune is megabytes and comes from the disk's cache each time.
    private static readonly ConcurrentDictionary<string, AudioClip?> effects = new();

    private static readonly Lazy<SoundBook> book = new(() =>
        SoundBook.Read(ContentFiles.Text("sounds.json"), ContentFiles.Text("music.json"), Path.Combine(Art.Sources.Baked, "sounds")));

    public static SoundBook Book => book.Value;

    public static AssetSource Source { get; } = AssetSource.Of<AudioClip>(() => Book.Addresses.Select(address =>
        Asset.Of(address, () => IsMusic(address) ? Book.Load(address) : effects.GetOrAdd(address, Book.Load), Label) with { IsSlow = true }));

    public static bool IsMusic(string address) => address.EndsWith(AudioManager.bmgPostfix, StringComparison.OrdinalIgnoreCase);
}
