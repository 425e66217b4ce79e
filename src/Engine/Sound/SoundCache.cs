/*
 * Fetches a recipe's clip from a wave file in the first folder that has a readable one, and
 * otherwise renders it and offers it to the folders in turn. The file name joins the address with
 * a key made from the recipe's source, so a changed recipe misses its old file. File trouble
 * counts as a miss when reading and as a refusal when writing.
 */
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>Keeps rendered sounds in the first of some folders that takes them. A changed recipe has another file name.</summary>
internal sealed class SoundCache(string[] folders)
{
    /// <summary>To be raised when the same recipe comes to sound different.</summary>
    private const int SynthesiserVersion = 3;

    private volatile bool isWritable = true;

    public AudioClip Load(SoundRecipe recipe)
    {
        string name = $"{recipe.Address}.{KeyOf(recipe.Source)}.wav";
        foreach (string folder in folders)
        {
            if (Read(Path.Combine(folder, name), recipe) is { } known)
                return known;
        }
        AudioClip clip = recipe.Render();
        // Any stops at the first folder that takes the clip. Once all have refused, the flag stays
        // down for the life of this cache: later loads still look for files but no longer try to
        // write.
        if (isWritable && !folders.Any(folder => TryWrite(folder, name, clip)))
        {
            isWritable = false;
            Log.Warning($"[SoundCache] Sounds are rendered anew at each start: nothing can be written in {string.Join(" or ", folders)}");
        }
        return clip;
    }

    /// <summary>
    /// Hashes the version along with the source, so raising the version gives the files of
    /// unchanged recipes new names too.
    /// </summary>
    private static string KeyOf(string source) =>
        Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{SynthesiserVersion} {source}")))[..16];

    private static AudioClip? Read(string file, SoundRecipe recipe)
    {
        try
        {
            return File.Exists(file) ? recipe.ClipOf(Wav.ReadSamples(file)) : null;
        }
        catch (Exception fault) when (DataFolder.IsFileTrouble(fault) || fault is InvalidDataException)
        {
            return null;
        }
    }

    private static bool TryWrite(string folder, string name, AudioClip clip)
    {
        try
        {
            Directory.CreateDirectory(folder);
            foreach (string old in Directory.GetFiles(folder, $"{clip.Name}.*.wav"))
                File.Delete(old);
            DataFolder.Replace(Path.Combine(folder, name), Wav.Encode(clip));
            return true;
        }
        catch (Exception fault) when (DataFolder.IsFileTrouble(fault))
        {
            return false;
        }
    }
}
