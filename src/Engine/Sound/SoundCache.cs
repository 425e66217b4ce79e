using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>Keeps rendered sounds in a folder. A changed recipe has another file name.</summary>
internal sealed class SoundCache(string folder)
{
    /// <summary>To be raised when the same recipe comes to sound different.</summary>
    private const int SynthesiserVersion = 1;

    private volatile bool isWritable = true;

    public AudioClip Load(SoundRecipe recipe)
    {
        string file = Path.Combine(folder, $"{recipe.Address}.{KeyOf(recipe.Source)}.wav");
        if (Read(file, recipe) is { } known)
            return known;
        AudioClip clip = recipe.Render();
        if (isWritable)
            Write(file, clip);
        return clip;
    }

    private static string KeyOf(string source) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{SynthesiserVersion} {source}")))[..16];

    private static AudioClip? Read(string file, SoundRecipe recipe)
    {
        try
        {
            return File.Exists(file) ? Wav.Read(file, recipe.Address, recipe.IsLoop) : null;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            return null;
        }
    }

    private void Write(string file, AudioClip clip)
    {
        try
        {
            Directory.CreateDirectory(folder);
            foreach (string old in Directory.EnumerateFiles(folder, $"{clip.Name}.*"))
                File.Delete(old);
            DataFolder.Replace(file, Wav.Encode(clip));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            isWritable = false;
            Log.Warning($"[SoundCache] Sounds are not kept in \"{folder}\": {fault.Message}");
        }
    }
}
