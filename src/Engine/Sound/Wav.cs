/*
 * Turns clips into WAV files and such files back into samples. Both ways share WriteHeader: Encode
 * puts its header before the samples, and ReadSamples builds the header that a file of the same
 * size should have and compares all its bytes. A sound file with another layout is therefore
 * refused, even if other programs can play it.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Sound files: 16 bit, one channel, 48 kHz.</summary>
public static class Wav
{
    private const int HeaderSize = 44;
    private const int BytesPerSample = 2;

    public static void Write(string path, AudioClip clip) => File.WriteAllBytes(path, Encode(clip));

    internal static byte[] Encode(AudioClip clip)
    {
        var file = new byte[HeaderSize + clip.Samples.Length * BytesPerSample];
        WriteHeader(file, file.Length);
        // A view of the file's own bytes, so that storing a sample fills the file. Clamping comes
        // before the cast, which keeps louder samples from overflowing: 1.5 becomes 32767 and -1.5
        // becomes -32767.
        Span<short> samples = MemoryMarshal.Cast<byte, short>(file.AsSpan(HeaderSize));
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (short)MathF.Round(Math.Clamp(clip.Samples[i], -1, 1) * short.MaxValue);
        return file;
    }

    /// <summary>Reads what <see cref="Write"/> wrote.</summary>
    /// <exception cref="InvalidDataException">The file has another form or is cut short.</exception>
    internal static float[] ReadSamples(string path)
    {
        byte[] file = File.ReadAllBytes(path);
        var header = new byte[HeaderSize];
        // The expected header holds sizes taken from the real file length, so a file cut short
        // after its header no longer matches.
        if (file.Length >= HeaderSize)
            WriteHeader(header, file.Length);
        if (file.Length < HeaderSize || !file.AsSpan(0, HeaderSize).SequenceEqual(header))
            throw new InvalidDataException($"'{path}' is not a whole sound of 16 bit, one channel and 48 kHz.");
        ReadOnlySpan<short> stored = MemoryMarshal.Cast<byte, short>(file.AsSpan(HeaderSize));
        var samples = new float[stored.Length];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = stored[i] * (1f / short.MaxValue);
        return samples;
    }

    private static void WriteHeader(Span<byte> header, int fileSize)
    {
        "RIFF"u8.CopyTo(header);
        // Counts what follows this field, hence without the first 8 bytes: 100 samples make a file
        // of 244 bytes, with 236 here and 200 in the data size.
        BinaryPrimitives.WriteInt32LittleEndian(header[4..], fileSize - 8);
        "WAVEfmt "u8.CopyTo(header[8..]);
        BinaryPrimitives.WriteInt32LittleEndian(header[16..], 16);
        // Format 1 is plain PCM; the 1 after it is the number of channels.
        BinaryPrimitives.WriteInt16LittleEndian(header[20..], 1);
        BinaryPrimitives.WriteInt16LittleEndian(header[22..], 1);
        BinaryPrimitives.WriteInt32LittleEndian(header[24..], AudioClip.SampleRate);
        BinaryPrimitives.WriteInt32LittleEndian(header[28..], AudioClip.SampleRate * BytesPerSample);
        BinaryPrimitives.WriteInt16LittleEndian(header[32..], BytesPerSample);
        BinaryPrimitives.WriteInt16LittleEndian(header[34..], 8 * BytesPerSample);
        "data"u8.CopyTo(header[36..]);
        BinaryPrimitives.WriteInt32LittleEndian(header[40..], fileSize - HeaderSize);
    }
}
