/*
 * Owns the sources, volumes and loaded clips behind the game's music and effects. Music has two
 * looping sources, which swap roles when the tune changes, so that one fades in while the other
 * fades out. Pooled effects take turns on a fixed set of sources. OnCreated has to build the
 * sources before anything plays or a volume is updated, and OnDestroyed gives back the handles
 * that keep clips loaded.
 */
namespace Game;

/// <summary>
/// Plays the music and the effects of the whole game, across scenes. Its static operations are silent where there is no manager,
/// and never fail.
/// </summary>
public sealed partial class AudioManager : GameManagerBase<AudioManager>
{
    public const string bmgPostfix = "BGM";

    private const int MAX_CONCURRENT_SFX = 10;
    private const float UnfocusedVolume = 0.3f;

    /// <summary>Both sliders start in the middle: there the game is to be as loud as others.</summary>
    private const float MixGain = 2.4f;

    public float bgmVolume = 0.5f;
    public float sfxVolume = 1;
    public float bgmCrossfadeDuration = 0.5f;

    /// <summary>
    /// Keyed by address, which ReleaseCachedBgmsExcept compares with a clip's name, so the two have
    /// to be the same.
    /// </summary>
    private readonly Dictionary<string, AssetHandle<AudioClip>> bgmLoads = [];
    private readonly Dictionary<string, AssetHandle<AudioClip>> sfxLoads = [];
    private readonly List<AudioSource> sfxSources = [];
    private AssetHandle? allAudio;
    private AudioSource activeBgmSource = null!;
    private AudioSource otherBgmSource = null!;
    private Routine? crossfade;
    /// <summary>
    /// Goes up with each request for a tune. SwitchMusic gives up after its load if the number has
    /// moved on, and Crossfade then leaves the cache alone, as a newer tune may be loading there.
    /// </summary>
    private int bgmRequest;

    /// <summary>The music that plays, or fades in.</summary>
    public string CurrentBgm => activeBgmSource.Clip?.Name ?? "";

    /// <summary>
    /// With bgmVolume at 0.5 and no jingle this gives 0.5 in focus and 0.5 * 0.3 = 0.15 without it.
    /// </summary>
    private float AudibleBgmVolume => bgmVolume * musicPresence * (App.Current.HasFocus ? 1 : UnfocusedVolume);

    /// <summary>
    /// Crossfade calls this after it has taken the old tune's clip away, and StepBackFor while no
    /// crossfade runs, since it would lift a tune that is fading out to full volume.
    /// </summary>
    public void UpdateBgmVolume() => activeBgmSource.Volume = otherBgmSource.Volume = AudibleBgmVolume;

    public void UpdateSfxVolume() => sfxSources.ForEach(source => source.Volume = sfxVolume);

    public void UpdateVolumes()
    {
        UpdateBgmVolume();
        UpdateSfxVolume();
    }

    /// <summary>Loads every effect and tune and keeps them for good.</summary>
    public async Task LoadAllAudioAsync()
    {
        if (allAudio is not null)
            return;
        AssetHandle<IReadOnlyList<AudioClip>> load = Assets.LoadAll<AudioClip>(SoundAssets.Label)
            .Recorded("AudioManager.LoadAllAudioAsync", ResourceLifetimeScope.AppGlobal);
        allAudio = load;
        if (await load is not { Count: > 0 } clips)
        {
            Log.Error("[AudioManager] Failed to load audio assets from 'Audios' label.");
            return;
        }
        int tunes = clips.Count(clip => SoundAssets.IsMusic(clip.Name));
        Log.Info($"[AudioManager] All audio loaded. BGM: {tunes}, SFX: {clips.Count - tunes}");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (IsDestroyed)
            return;
        Object.KeepAcrossScenes();
        activeBgmSource = Object.Add<AudioSource>(source => source.Loop = true);
        otherBgmSource = Object.Add<AudioSource>(source => source.Loop = true);
        var container = new SceneObject("SFX Sources", Object);
        for (int i = 0; i < MAX_CONCURRENT_SFX; i++)
            sfxSources.Add(container.Add<AudioSource>());
        UpdateVolumes();
        App.Current.Audio.Gain = MixGain;
    }

    protected override void OnEnabled()
    {
        App.Current.Scenes.SceneLoaded += PlayMusicOf;
        App.Current.FocusLost += UpdateBgmVolume;
        App.Current.FocusGained += UpdateBgmVolume;
    }

    protected override void OnDisabled()
    {
        App.Current.Scenes.SceneLoaded -= PlayMusicOf;
        App.Current.FocusLost -= UpdateBgmVolume;
        App.Current.FocusGained -= UpdateBgmVolume;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        // allAudio is null until LoadAllAudioAsync is called, and OfType drops the null.
        foreach (AssetHandle handle in bgmLoads.Values.Concat(sfxLoads.Values).Append(allAudio).OfType<AssetHandle>())
            handle.ReleaseBy("AudioManager.OnDestroyed");
        bgmLoads.Clear();
        // An effect whose load fails later no longer finds its address here, and so does not
        // release its handle a second time.
        sfxLoads.Clear();
    }
}
