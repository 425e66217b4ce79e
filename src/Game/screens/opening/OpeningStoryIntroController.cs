/*
 * Decides whether the story is due, plays it and cleans up after it. PlayIfNeededAsync starts
 * PlayOnceAsync or joins the one that runs, and waits on two tasks: readiness, which triggers
 * onReady, and the playback itself. PlayOnceAsync loads the configuration, builds an overlay
 * canvas with the timeline, runs the pages and then lets the timeline play out. Its finally block
 * reports readiness and takes the overlay down, so a failure does not leave callers waiting.
 */
namespace Game;

/// <summary>Tells the opening story once in a save, over the first run. It runs in real time, whatever the speed of the game.</summary>
public sealed partial class OpeningStoryIntroController : Component
{
    public const string ConfigAddress = "OpeningStoryIntroConfig";
    public const string ShownKey = "OpeningStory_Intro_Shown";
    public const string LogPrefix = "[OpeningStoryIntro] ";

    private const string ConfigHandleOwner = nameof(OpeningStoryIntroController);

    /// <summary>
    /// Set together when a playback starts; a finished task stays here, which is why IsPlaying asks
    /// for IsCompleted.
    /// </summary>
    private static readonly GameLocal<Task<bool>?> _activePlayTask = new(() => null);
    private static readonly GameLocal<TaskCompletionSource?> _activeReadyTcs = new(() => null);

    private OpeningStoryIntroConfig _config = null!;
    private AssetHandle<OpeningStoryIntroConfig>? _configHandle;
    private Canvas _canvas = null!;
    private Timeline _director = null!;
    private OpeningStoryImageEffectPlayer _effectPlayer = null!;
    private CanvasGroup _pageTransitionOverlay = null!;
    private bool _isAdvanceRequested;
    private bool _isPlaying;
    /// <summary>
    /// Raised by Escape and by the component's end, so that a waiting page lets go.
    /// </summary>
    private bool _skipRequested;

    public static bool IsPlaying => _activePlayTask.Value is { IsCompleted: false };

    public static bool ShouldPlay() =>
        !DataMgr.HasToldEverything && GamePlayInfo.CurrentOrNull is { IsFirstTimeEnterDungeon: true } && !CommonMapDataApi.HasKey(ShownKey);

    public static void MarkShown() => CommonMapDataApi.Store(ShownKey, "1");

    /// <summary>A second caller joins the playback that runs.</summary>
    /// <param name="onReady">Called when the first page covers the screen, or when none will.</param>
    /// <returns>Whether the story was told to its end or skipped.</returns>
    public static async Task<bool> PlayIfNeededAsync(Action? onReady = null)
    {
        if (!ShouldPlay())
        {
            onReady?.Invoke();
            return false;
        }
        if (!IsPlaying)
        {
            // A playback removes its canvas but not this component, so a later call finds and
            // reuses it.
            OpeningStoryIntroController teller = App.Current.Scenes.Find<OpeningStoryIntroController>() is { } known
                ? known
                : new SceneObject(nameof(OpeningStoryIntroController)).Add<OpeningStoryIntroController>();
            // Stored before the playback starts, since callers await it from the field. The option
            // keeps a caller's onReady from running inside the TrySetResult call, in the middle of
            // the first page.
            _activeReadyTcs.Value = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            _activePlayTask.Value = teller.PlayOnceAsync(_activeReadyTcs.Value);
        }
        Task<bool> playback = _activePlayTask.Value!;
        await _activeReadyTcs.Value!.Task;
        onReady?.Invoke();
        return await playback;
    }

    protected override void OnDestroyed()
    {
        ReleaseConfigHandle();
        _skipRequested = true;
    }

    private static bool Fail(string reason)
    {
        Log.Error(LogPrefix + reason);
        return false;
    }

    private async Task<bool> PlayOnceAsync(TaskCompletionSource readyTcs)
    {
        try
        {
            // The order counts: loading sets _config, and the overlay built from it sets the
            // timeline that the pages play on; the first false stops the rest.
            if (!await LoadConfigAsync() || !BuildOverlay(_config.timelineTemplate!) || !await PlayPagesAloneAsync(readyTcs))
                return false;
            await _director.Play();
            if (IsDestroyed)
                return false;
            // Reached after a skip too, but not after a failure, so a story that broke off can be
            // told at a later call.
            MarkShown();
            return true;
        }
        catch (Exception failure)
        {
            return Fail($"Loading or playing the story failed: {failure}");
        }
        finally
        {
            readyTcs.TrySetResult();
            // The component is reused, and a skip left standing would end the next playback before
            // its first page.
            _isPlaying = _skipRequested = false;
            CleanupOverlay();
            ReleaseConfigHandle();
        }
    }

    /// <summary>The pages cover the run's scene, which would take its share of every frame all the same.</summary>
    private async Task<bool> PlayPagesAloneAsync(TaskCompletionSource readyTcs)
    {
        if (Camera.Main is not { } camera)
            return await PlayPagesAsync(readyTcs);
        int seenLayers = camera.CullingMask;
        // The old mask is back before the closing fade, which PlayOnceAsync plays only after this
        // method, so the run's scene is drawn again beneath it.
        camera.CullingMask = 0;
        try
        {
            return await PlayPagesAsync(readyTcs);
        }
        finally
        {
            camera.CullingMask = seenLayers;
        }
    }

    private async Task<bool> LoadConfigAsync()
    {
        _configHandle = Assets.Load<OpeningStoryIntroConfig>(ConfigAddress)
            .Recorded(ConfigHandleOwner, ResourceLifetimeScope.Transient, Object);
        OpeningStoryIntroConfig? config = await _configHandle;
        if (IsDestroyed)
            return false;
        if (config is null)
            return Fail($"The configuration at '{ConfigAddress}' failed to load: unknown error");
        if (config.pages.Count == 0)
            return Fail("The configuration has no pages; the intro cannot play.");
        if (config.timelineTemplate is null)
            return Fail("The configuration's timelineTemplate is empty. Generate the story's timeline before the game is entered.");

        _config = config;
        // Fetches the strips of the first page only, leaving out null ones, before the overlay is
        // built.
        await Task.WhenAll(config.pages[0].Strips.OfType<Sprite>().Select(strip => Sprites.FetchAsync(strip.Name)));
        return !IsDestroyed;
    }

    private bool BuildOverlay(Template timelineTemplate)
    {
        _canvas = GameScreen.AddCanvas(new SceneObject("OpeningStoryTimelineCanvas", Object), CanvasMode.Overlay, CanvasOrder.Story);
        SceneObject viewport = _canvas.Object.Layer("OpeningStoryTimelineViewport");
        viewport.Add<ContentSafeAreaFitter>(fitter => fitter.ApplySafeArea = false);
        viewport.Add<RectMask>();
        SceneObject timelineRoot = timelineTemplate.Create(viewport);
        timelineRoot.Name = "OpeningStoryTimeline_Runtime";
        if (timelineRoot.Get<Timeline>() is not { } director)
            return Fail("The generated timeline object has no timeline.");

        _director = director;
        _director.IsUnscaled = true;
        // If the timeline runs out during a wait, that counts as a tap.
        _director.Ended += Advance;
        _effectPlayer = Object.Add<OpeningStoryImageEffectPlayer>();
        _effectPlayer.Initialize(_config, timelineRoot);

        // Reaches 100 beyond each edge and is added after the timeline, so it covers the pages
        // once its alpha rises.
        SceneObject black = viewport.Box("OpeningStoryPageTransitionOverlay", Zone.Inset(-100));
        black.Add<Image>().Color = Color.Black;
        _pageTransitionOverlay = black.Add<CanvasGroup>(group =>
        {
            group.Alpha = 0;
            group.BlocksPointer = false;
        });
        return true;
    }

    /// <summary>
    /// Either field may still be null after an early failure. The effect player sits on this
    /// object, not on the canvas, and has to go separately.
    /// </summary>
    private void CleanupOverlay()
    {
        if (_effectPlayer != null)
            _effectPlayer.Destroy();
        if (_canvas != null)
            _canvas.Object.Destroy();
    }

    private void ReleaseConfigHandle()
    {
        _configHandle?.ReleaseBy(ConfigHandleOwner);
        // Both OnDestroyed and the end of a playback come here; null makes the second call do
        // nothing.
        _configHandle = null;
    }
}
