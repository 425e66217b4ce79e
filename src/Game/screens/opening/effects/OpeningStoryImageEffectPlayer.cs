/*
 * Plays one page's strip effects at a time. PlayPage clears the previous page, builds the slot
 * schedule and starts an effect for each strip whose slot, target and type can be resolved. Each
 * effect receives its slot's start time at once and waits for it in its own tweens, while the
 * elapsed time here only tells when the showcases are over. StopPage, also run on disabling, stops
 * the effects and empties that shared state, so Initialize has to come before PlayPage but no stop
 * is needed between pages.
 */
using static Game.OpeningStoryImageEffectType;
using static Game.OpeningStoryIntroController;

namespace Game;

/// <summary>Starts the effects of a page's strips, each at the time of its slot, and takes them all away again.</summary>
public sealed class OpeningStoryImageEffectPlayer : Component
{
    private readonly List<RunningEffect> _effects = [];
    private List<OpeningStorySlotTiming> _schedule = [];
    private OpeningStoryIntroConfig? _config;
    private SceneObject _timelineRoot = null!;
    private float _elapsed;

    /// <summary>
    /// With no running effects this is true at once, because TrueForAll holds for an empty list.
    /// </summary>
    public bool IsShowcaseSequenceComplete => _effects.TrueForAll(effect => _elapsed >= effect.ShowcaseEnd);

    public void Initialize(OpeningStoryIntroConfig config, SceneObject timelineRoot)
    {
        _config = config;
        _timelineRoot = timelineRoot;
    }

    public void PlayPage(int pageIndex)
    {
        StopPage();
        if (_config?.pages.ElementAtOrDefault(pageIndex) is not { } page
            || _timelineRoot.Find(OpeningStoryTimeline.NameOf(pageIndex)) is not { } sheet)
            return;

        _schedule = OpeningStoryPageTiming.BuildSlotSchedule(_config, page);
        for (int strip = 0; strip < OpeningStoryPageTiming.SlotCount; strip++)
        {
            if (page.GetStripEffect(strip) is { type: not None } effect)
                StartEffect(effect, sheet, strip, $"page {pageIndex + 1:00}, strip {strip + 1:00}.");
        }
    }

    public void StopPage()
    {
        _effects.ForEach(effect => effect.Stop());
        _effects.Clear();
        _schedule.Clear();
        _elapsed = 0;
    }

    /// <summary>
    /// FindIndex gives -1 for a strip without a slot; ElementAtOrDefault then yields a default
    /// timing instead of throwing, so callers must go by the returned bool.
    /// </summary>
    public bool TryGetSlotTiming(int stripIndex, out OpeningStorySlotTiming timing)
    {
        int at = _schedule.FindIndex(slot => slot.stripIndex == stripIndex);
        timing = _schedule.ElementAtOrDefault(at);
        return at >= 0;
    }

    /// <summary>
    /// Unscaled time, as in the tweens of RunningEffect, so both clocks agree when the game's time
    /// scale changes.
    /// </summary>
    protected override void OnStep() => _elapsed += Time.UnscaledDelta;

    protected override void OnDisabled() => StopPage();

    private static RunningEffect? EffectOf(OpeningStoryImageEffectType type) => type switch
    {
        CustomClip => new CustomClipEffect(),
        RoarShake => new RoarShakeEffect(),
        StormWaveLightning => new StormWaveLightningEffect(),
        GateZoomOut => new GateZoomOutEffect(),
        HighlightDarken => new HighlightDarkenEffect(),
        SwordFlare => new SwordFlareEffect(),
        EnergyInfusion => new EnergyInfusionEffect(),
        RouteTrace => new RouteTraceEffect(),
        _ => null,
    };

    private void StartEffect(OpeningStoryImageEffect effect, SceneObject sheet, int strip, string where)
    {
        if (effect is { type: CustomClip, showcaseClip: null })
        {
            Log.Error($"{LogPrefix}CustomClip requires a Showcase Clip on {where}");
            return;
        }
        // An effect may take its time from another strip's slot, yet its target below is still
        // looked up by its own strip.
        if (!TryGetSlotTiming(effect.GetTimingStripIndex(strip), out OpeningStorySlotTiming slot))
            return;
        if (sheet.Find(OpeningStoryTimeline.EffectTargetPath(strip)) is not { Rect: { } target })
        {
            Log.Warning($"{LogPrefix}Missing effect target for {where}");
            return;
        }
        if (EffectOf(effect.type) is not { } running)
        {
            Log.Error($"{LogPrefix}Unsupported effect type {effect.type} on {where}");
            return;
        }
        _effects.Add(running);
        running.Start(effect, target, slot.startTime);
    }
}
