namespace Game;

public sealed partial class AudioManager
{
    private const string JinglePrefix = "Jingle_";
    private const int VoicesOfABeat = 2;

    /// <summary>About a frame: two numbers may announce themselves at once, and the same sound twice would only be louder.</summary>
    private const float ShortestGap = 0.02f;

    private static readonly string[] commonSfx =
    [
        "UI_Click_Small", "UI_Click_Confirm", "UI_Cancel", "UI_Error", "UI_Popup", "Mat_Paper", "Atk_Cast_Skill", "Atk_Hit_Flesh",
        "SFX_Damage_1", "SFX_Damage_2", "SFX_Damage_3", "SFX_Damage_4", "SFX_Mark_Boom",
    ];

    public static void PlayBasicButtonSfx() => PlaySfx("BasicButtonSFX");

    public static void PlaySelectButtonSfx() => PlaySfx("SelectSFX");

    public static void PlayStartGameSfx() => PlaySfx("StartGameButtonSFX");

    /// <param name="pitchVariation">How far the pitch may stray from 1, either way.</param>
    public static void PlaySfx(string address, float pitchVariation = 0, float volumeScale = 1) =>
        PlaySfxWithPitch(address, Varied(pitchVariation), volumeScale);

    public static void PlaySfxWithPitch(string address, float pitch, float volumeScale = 1)
    {
        if (InstanceOrNull is { } manager)
            manager.Play(address, _ => manager.FreeSfxSource(), pitch, volumeScale).Forget();
    }

    /// <summary>For a sound that comes in quick runs: it cuts off its own older tails, and so leaves the pool to the others.</summary>
    /// <param name="gap">One that follows another within so many seconds is left out.</param>
    public static void PlayBeat(string address, float pitch = 1, float volumeScale = 1, float gap = ShortestGap)
    {
        if (InstanceOrNull is { } manager)
            manager.Play(address, clip => manager.BeatSource(clip, gap), pitch, volumeScale).Forget();
    }

    /// <summary>Plays from a source of its own at that place, beside the pool.</summary>
    public static void PlaySfxAtPosition(string address, Vector3 position, float pitchVariation = 0, float volumeScale = 1)
    {
        if (InstanceOrNull is { } manager)
            manager.Play(address, TemporarySource, Varied(pitchVariation), volumeScale).Forget();

        AudioSource TemporarySource(AudioClip clip)
        {
            var carrier = new SceneObject($"TempSFX_{address}") { Position = position };
            carrier.Destroy(clip.Length);
            return carrier.Add<AudioSource>();
        }
    }

    public static void StopAllSfx()
    {
        if (InstanceOrNull is { } manager)
            manager.sfxSources.ForEach(source => source.Stop());
    }

    public Task LoadCommonSfx() => LoadSfxAsync(commonSfx);

    public Task LoadSfxAsync(IEnumerable<string> addresses) => Task.WhenAll(addresses.Select(EnsureSfxLoadedAsync));

    /// <summary>All who ask for an effect share one load.</summary>
    public async Task<AudioClip?> EnsureSfxLoadedAsync(string address)
    {
        if (string.IsNullOrEmpty(address))
            return null;
        if (sfxLoads.TryGetValue(address, out AssetHandle<AudioClip>? load))
            return await load;
        sfxLoads[address] = load = Assets.Load<AudioClip>(address).Recorded("AudioManager.LoadSfxAsync", ResourceLifetimeScope.Feature);
        if (await load is { } clip)
        {
            Log.Info($"Loaded SFX: {address}");
            return clip;
        }
        Log.Error($"Failed to load SFX: {address}");
        if (sfxLoads.Remove(address))
            load.ReleaseBy("AudioManager.LoadSfxAsync failed");
        return null;
    }

    public void UnloadSfx(string address)
    {
        if (!sfxLoads.Remove(address, out AssetHandle<AudioClip>? load))
            return;
        load.ReleaseBy("AudioManager.UnloadSfx");
        Log.Info($"Unloaded SFX: {address}");
    }

    private static float Varied(float variation) => variation == 0 ? 1 : 1 + Chance.Looks.Range(-variation, variation);

    private async Task Play(string address, Func<AudioClip, AudioSource?> takeSource, float pitch, float volumeScale)
    {
        if (await EnsureSfxLoadedAsync(address) is not { } clip)
        {
            Log.Warning($"SFX not loaded: {address}");
            return;
        }
        if (takeSource(clip) is not { } source)
            return;
        if (address.StartsWith(JinglePrefix) && sfxVolume > 0)
        {
            stepBack?.Stop();
            stepBack = StartRoutine(StepBackFor(clip));
        }
        source.Clip = clip;
        source.Pitch = pitch;
        source.Volume = sfxVolume * volumeScale;
        source.Play();
    }

    private AudioSource? BeatSource(AudioClip clip, float gap)
    {
        List<AudioSource> sounding = sfxSources.FindAll(source => source.IsPlaying && source.Clip == clip);
        if (sounding.Exists(source => source.Time < gap))
            return null;
        return sounding.Count < VoicesOfABeat ? FreeSfxSource() : Take(sounding[0]);
    }

    private AudioSource FreeSfxSource()
    {
        if (sfxSources.Find(source => !source.IsPlaying).IfAlive() is { } free)
            return Take(free);
        Log.Warning($"All SFX sources busy, reusing {sfxSources[0].Name}");
        return Take(sfxSources[0]);
    }

    /// <summary>Puts it last in the pool, so that the first one always holds the sound that began the longest ago.</summary>
    private AudioSource Take(AudioSource source)
    {
        sfxSources.Remove(source);
        sfxSources.Add(source);
        return source;
    }
}
