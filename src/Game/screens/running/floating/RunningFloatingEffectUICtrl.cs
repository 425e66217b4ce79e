/*
 * Plays short effects made of a screen tint and icons that rise and fade. PlayUseitemEffect starts
 * both parts, PlayFloatingParticleEffect only the icons. Each kind of icon has at most one running
 * Stream, which launches icons from the pool and also fades the tint out near its end. The tint
 * and the count of flying icons are shared by all kinds, so one stream can clear the tint that
 * another set.
 */
using System.Collections;

namespace Game;

/// <summary>Tints the screen for a moment and lets a stream of icons rise from its foot. It takes no taps.</summary>
public sealed class RunningFloatingEffectUICtrl : Component
{
    public UIObjectPool uiObjectPool = null!;
    public Image background = null!;
    public Color BGHideColor = Color.Clear;

    public IReadOnlyList<FloatingParticleConfig> particleConfigs =
    [
        new(PoolTag.TreatmentIcon)
        {
            animationDuration = 2, BGColor = Palette.Gain.WithAlpha(0.05f), bgFadeInRatio = 0.08f, bgFadeOutRatio = 0.8f,
            spawnInterval = 0.04f, minParticleLifetime = 0.9f, maxParticleLifetime = 1.4f, minScale = 1, maxScale = 1.7f,
            minHeightRatio = 0.25f, maxHeightRatio = 0.5f, minEndScale = 0.5f,
        },
    ];

    /// <summary>
    /// The running stream of each kind. An entry leaves when its stream ends or is stopped.
    /// </summary>
    private readonly Dictionary<PoolTag, Routine> activeRoutines = [];
    /// <summary>
    /// Not null only while the tint is changing; PlayUseitemEffect reads it to tell whether a fade
    /// is under way.
    /// </summary>
    private Tween? backgroundFade;

    /// <summary>
    /// Rises at a launch and falls when the icon's flight completes, not when its stream stops.
    /// Each stream compares this one number with its own limit.
    /// </summary>
    public int currentActiveParticles { get; private set; }

    public static RunningFloatingEffectUICtrl AddTo(SceneObject parent)
    {
        SceneObject root = parent.Layer("FloatingEffect").AsPage();
        Image tint = root.Layer("Background").Add<Image>(image =>
        {
            image.Color = Color.Clear;
            image.RaycastTarget = false;
        });
        tint.Enabled = false;
        UIObjectPool pool = root.Layer("Idle").Add<UIObjectPool>(idle => idle.pools = UIObjectPool.IconPools(initialSize: 0));
        return root.Add<RunningFloatingEffectUICtrl>(layer =>
        {
            layer.background = tint;
            layer.uiObjectPool = pool;
        });
    }

    /// <summary>
    /// Every channel, alpha included, must differ by less than 0.01. A tint with an alpha of 0.05
    /// is thus not similar to a clear one.
    /// </summary>
    public static bool IsColorSimilar(Color a, Color b) =>
        new[] { a.R - b.R, a.G - b.G, a.B - b.B, a.A - b.A }.All(difference => MathF.Abs(difference) < 0.01f);

    /// <summary>The tint and the stream. While the last tint is still fading, the new one is there at once.</summary>
    public void PlayUseitemEffect(PoolTag poolTag)
    {
        if (FindConfig(poolTag) is not { } config)
            return;
        // For the treatment icons the tint comes in over 2 × 0.08 = 0.16 s.
        StartBackgroundChange(config.BGColor, backgroundFade is null ? config.animationDuration * config.bgFadeInRatio : 0);
        PlayFloatingParticleEffect(poolTag);
    }

    /// <summary>The stream alone. One of this kind that is still running starts anew.</summary>
    public void PlayFloatingParticleEffect(PoolTag poolTag)
    {
        if (FindConfig(poolTag) is not { } config)
            return;
        // Only a warning: the stream still runs its time and fades the tint, but its launch
        // condition can never hold.
        if (config.animationDuration < config.maxParticleLifetime)
        {
            Log.Warning($"[FloatingEffect] {poolTag}: animationDuration({config.animationDuration}) "
                + $"< maxParticleLifetime({config.maxParticleLifetime}),将无粒子发射。请调大 Duration。");
        }
        // The old stream is stopped before its entry is replaced, so it cannot reach its own last
        // line and remove the entry of the new one.
        activeRoutines.GetValueOrDefault(poolTag)?.Stop();
        activeRoutines[poolTag] = StartRoutine(Stream(config));
    }

    /// <summary>Icons that are under way fly on.</summary>
    public void StopParticleEffect(PoolTag poolTag)
    {
        // Without a stream of this kind the tint is left alone, as it may belong to another.
        if (!activeRoutines.Remove(poolTag, out Routine? stream))
            return;
        stream.Stop();
        HideBackground(0);
    }

    /// <summary>
    /// Starts from the color on screen, so a change that cuts into another does not jump. A
    /// duration of zero or less sets the target at once and leaves no fade behind.
    /// </summary>
    public void StartBackgroundChange(Color target, float duration)
    {
        backgroundFade?.Kill();
        backgroundFade = null;
        Color from = background.Color;
        if (duration <= 0)
        {
            ShowBackground(target);
            return;
        }
        backgroundFade = Tween.Run(duration, done => ShowBackground(Color.Lerp(from, target, done)))
            .WithEase(Ease.Linear).BoundTo(this).OnComplete(() => backgroundFade = null);
    }

    /// <summary>
    /// If the tint is already as good as hidden, it is set exactly and no tween is spent on it.
    /// </summary>
    public void HideBackground(float duration) =>
        StartBackgroundChange(BGHideColor, IsColorSimilar(background.Color, BGHideColor) ? 0 : duration);

    private FloatingParticleConfig? FindConfig(PoolTag poolTag)
    {
        FloatingParticleConfig? found = particleConfigs.FirstOrDefault(config => config.poolTag == poolTag);
        if (found is null)
            Log.Warning($"[FloatingEffect] 未找到 {poolTag} 的粒子配置");
        return found;
    }

    // A clear tint would still cost a pass over the whole screen.
    private void ShowBackground(Color color)
    {
        background.Color = color;
        background.Enabled = color.A > 0;
    }

    // Only icons set out that will be gone when the stream's time is up.
    private IEnumerator Stream(FloatingParticleConfig config)
    {
        // For the treatment icons, with 2 s in all, the tint starts to fade after 0.4 s, as its
        // fade takes 1.6 s. Icons are launched only while at least 1.4 s remain, their longest
        // lifetime, so none sets out after 0.6 s.
        float end = Time.Now + config.animationDuration;
        float fadeOutSeconds = config.animationDuration * config.bgFadeOutRatio;
        float nextSpawn = Time.Now;
        bool isFadingOut = false;
        while (Time.Now < end)
        {
            if (Time.Now >= nextSpawn && currentActiveParticles < config.maxActiveParticles && config.maxParticleLifetime <= end - Time.Now)
            {
                Launch(config);
                // Counted from the actual launch, with at most one icon a frame. A slow frame
                // thins the stream and is not made up for by a burst.
                nextSpawn = Time.Now + config.spawnInterval;
            }
            if (!isFadingOut && Time.Now >= end - fadeOutSeconds)
            {
                isFadingOut = true;
                HideBackground(fadeOutSeconds);
            }
            yield return null;
        }
        // Reached if the loop ended before the fade could begin, as with a fade-out share of 0.
        if (!isFadingOut)
            HideBackground(0);
        activeRoutines.Remove(config.poolTag);
    }

    /// <summary>
    /// Sends one icon up from a random point on the lower edge. Its size, rise, lifetime and turn
    /// are drawn once and stay fixed for the whole flight.
    /// </summary>
    private void Launch(FloatingParticleConfig config)
    {
        Rect area = Object.Rect!.Local;
        var start = new Vector2(Chance.Looks.Range(area.Min.X, area.Max.X), area.Min.Y);
        // An icon the pool does not supply is skipped before it is counted, so the count needs no
        // correction.
        if (uiObjectPool.SpawnFromPool(config.poolTag, new Vector3(start, 0), parent: Object) is not { } icon)
            return;
        Image picture = icon.Get<Image>()!;
        float scale = Chance.Looks.Range(config.minScale, config.maxScale);
        float rise = Chance.Looks.Range(config.minHeightRatio, config.maxHeightRatio) * area.Height;
        float lifetime = Chance.Looks.Range(config.minParticleLifetime, config.maxParticleLifetime);
        float turn = config.randomRotation ? Chance.Looks.Range(-config.maxRotationSpeed, config.maxRotationSpeed) * lifetime : 0;

        currentActiveParticles++;
        // Sets the starting look at once, since a pooled icon can still carry the end of its last
        // flight.
        Show(0);
        Tween.Run(lifetime, Show).WithEase(Ease.Linear).BoundTo(this).OnComplete(() =>
        {
            currentActiveParticles--;
            uiObjectPool.ReturnToPool(config.poolTag, icon);
        });

        void Show(float progress)
        {
            picture.Rect.AnchoredPosition = start + rise * progress * Vector2.UnitY;
            picture.Color = Color.White.WithAlpha(config.fadeOut ? 1 - progress : 1);
            // With a scale of 1.7 and an end share of 0.5, the icon shrinks to 0.85.
            icon.LocalScale = new Vector2(scale * (config.scaleDown ? float.Lerp(1, config.minEndScale, progress) : 1));
            icon.LocalRotation = turn * progress;
        }
    }
}
