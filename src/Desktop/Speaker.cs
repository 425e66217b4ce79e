using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>Plays the game's mix on the default sound device, whichever that is at the moment. Without one the game is silent.</summary>
internal sealed unsafe class Speaker : IDisposable
{
    private const int SamplesAtOnce = 512;

    /// <summary>Until the last sounds have faded and left the device.</summary>
    private const int ClosingMilliseconds = 100;

    private readonly AudioMixer mixer;
    private readonly SDL_AudioStream* stream;
    private GCHandle handle;

    public Speaker(AudioMixer mixer)
    {
        this.mixer = mixer;
        handle = GCHandle.Alloc(mixer);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 1, freq = AudioClip.SampleRate };
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, GCHandle.ToIntPtr(handle));
        if (stream is null || !SDL_ResumeAudioStreamDevice(stream))
            Log.Warning($"[Speaker] There is no sound device, the game stays silent: {SDL_GetError()}");
    }

    public void Dispose()
    {
        if (stream is not null)
        {
            // Cut off in its middle, a tune would crack.
            mixer.StopAll();
            SDL_Delay(ClosingMilliseconds);
            SDL_DestroyAudioStream(stream);
        }
        handle.Free();
    }

    // Called on the device's thread.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Feed(nint handle, SDL_AudioStream* stream, int neededBytes, int totalBytes)
    {
        var mixer = (AudioMixer)GCHandle.FromIntPtr(handle).Target!;
        float* samples = stackalloc float[SamplesAtOnce];
        for (int left = neededBytes / sizeof(float); left > 0; left -= SamplesAtOnce)
        {
            int count = Math.Min(left, SamplesAtOnce);
            mixer.Fill(new Span<float>(samples, count));
            SDL_PutAudioStreamData(stream, (nint)samples, count * sizeof(float));
        }
    }
}
