using System.Collections;

namespace Game;

public sealed partial class AudioManager
{
    public const string RoomSelectBgmName = "RoomSelect";
    public const string NormalBattleBgmName = "NormalBattle";
    public const string BossBattleBgmName = "BossBattle";
    public const string DefaultSceneName = "DefaultScene";

    private const float StepBackSeconds = 0.2f;
    private const float ReturnSeconds = 1.5f;

    /// <summary>Scenes that leave the music as it is.</summary>
    private static readonly string[] noMusicScenes =
    [
        "LoadingScene", "MyRoomScene", "BaseContentScene", "ForestContentScene", "StoreScene", "DungeonEntranceScene",
        "DungeonRunningScene",
    ];

    /// <summary>Seconds at which each tune was left.</summary>
    private readonly Dictionary<string, float> leftTunes = [];

    /// <summary>From 1 to 0, where a jingle has the room for itself.</summary>
    private float musicPresence = 1;

    private Routine? stepBack;

    public static void PlayRoomSelectBgm(bool forceRestart = false) => PlaySceneBgm(RoomSelectBgmName, forceRestart);

    public static void PlayNormalBattleBgm(bool forceRestart = false) => PlaySceneBgm(NormalBattleBgmName, forceRestart);

    public static void PlayBossBattleBgm(bool forceRestart = false) => PlaySceneBgm(BossBattleBgmName, forceRestart);

    /// <summary>Fades over to the tune of a scene or track, or to the default one when it has none.</summary>
    public static void PlaySceneBgm(string sceneName, bool forceRestart = false)
    {
        if (InstanceOrNull is { } manager)
            manager.SwitchMusic(sceneName, forceRestart).Forget();
    }

    /// <returns>The scene's tune, else the default one, else nothing.</returns>
    public async Task<AudioClip?> LoadSceneBgmAsync(string sceneName)
    {
        Log.Info($"LoadSceneBgmAsync: {sceneName}");
        string address = sceneName + bmgPostfix;
        if (!bgmLoads.TryGetValue(address, out AssetHandle<AudioClip>? load) && Assets.Exists<AudioClip>(address))
            bgmLoads[address] = load =
                Assets.Load<AudioClip>(address).Recorded("AudioManager.LoadSceneBgmAsync", ResourceLifetimeScope.Scene);
        if (load is not null && await load is { } clip)
        {
            Log.Info($"Loaded BGM for scene: {sceneName}");
            return clip;
        }
        Log.Warning($"BGM load failed ({sceneName}): no tune \"{address}\"");
        if (sceneName == DefaultSceneName)
            return null;
        Log.Info($"Using default BGM for {sceneName}");
        return await LoadSceneBgmAsync(DefaultSceneName);
    }

    private static void PlayMusicOf(Scene scene)
    {
        if (scene.Name == "GameLoadScene")
            PlayRoomSelectBgm();
        else if (!noMusicScenes.Contains(scene.Name))
            PlaySceneBgm(scene.Name);
    }

    private async Task SwitchMusic(string sceneName, bool forceRestart)
    {
        int request = ++bgmRequest;
        AudioClip? clip = await LoadSceneBgmAsync(sceneName);
        // Loads end in any order: the tune that was asked for last is the one to hear.
        if (request != bgmRequest || IsDestroyed)
            return;
        if (clip is null)
            Log.Warning($"BGM not found for scene: {sceneName}, and default BGM is also missing.");
        else if (activeBgmSource.Clip == clip && activeBgmSource.IsPlaying && !forceRestart)
            ReleaseCachedBgmsExcept(clip.Name);
        else
            FadeTo(clip, forceRestart ? 0 : NextPhraseOf(clip));
    }

    /// <summary>A tune that comes back goes on with the phrase after the one in which it was left.</summary>
    private float NextPhraseOf(AudioClip tune)
    {
        float left = leftTunes.GetValueOrDefault(tune.Name);
        return tune.Phrases.FirstOrDefault(start => start >= left);
    }

    private void FadeTo(AudioClip clip, float from)
    {
        crossfade?.Stop();
        if (activeBgmSource.IsPlaying)
            leftTunes[CurrentBgm] = activeBgmSource.Time;
        (activeBgmSource, otherBgmSource) = (otherBgmSource, activeBgmSource);
        activeBgmSource.Clip = clip;
        activeBgmSource.Volume = 0;
        activeBgmSource.Play(from);
        crossfade = StartRoutine(Crossfade(clip.Name, bgmRequest));
    }

    /// <summary>In real time: the menu halts play, and from it the player sets the volume of both tunes.</summary>
    private IEnumerator Crossfade(string address, int request)
    {
        float fadingFrom = otherBgmSource.Volume;
        for (float timer = 0; timer < bgmCrossfadeDuration;)
        {
            timer += Time.UnscaledDelta;
            float share = Math.Min(1, timer / bgmCrossfadeDuration);
            activeBgmSource.Volume = AudibleBgmVolume * share;
            otherBgmSource.Volume = fadingFrom * (1 - share) * musicPresence;
            yield return null;
        }
        otherBgmSource.Clip = null;
        UpdateBgmVolume();
        if (request == bgmRequest)
            ReleaseCachedBgmsExcept(address);
    }

    /// <summary>A jingle has harmonies of its own, which would clash with those of any tune: the music is silent until it has ended.</summary>
    private IEnumerator StepBackFor(AudioClip jingle)
    {
        for (float left = jingle.Length; left > 0 || musicPresence < 1; left -= Time.UnscaledDelta)
        {
            float change = left > 0 ? -Time.UnscaledDelta / StepBackSeconds : Time.UnscaledDelta / ReturnSeconds;
            musicPresence = Math.Clamp(musicPresence + change, 0, 1);
            if (crossfade is not { IsRunning: true })
                UpdateBgmVolume();
            yield return null;
        }
    }

    private void ReleaseCachedBgmsExcept(string kept)
    {
        foreach ((string address, AssetHandle<AudioClip> load) in bgmLoads.Where(tune => tune.Key != kept))
        {
            load.ReleaseBy("AudioManager.ReleaseCachedBgmsExcept");
            bgmLoads.Remove(address);
            Log.Info($"[AudioManager] Released cached BGM: {address}");
        }
    }
}
