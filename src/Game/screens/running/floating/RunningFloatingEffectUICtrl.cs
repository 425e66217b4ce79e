using System.Collections;

namespace Game;

/// <summary>Tints the screen for a moment and lets a stream of icons rise from its foot. It takes no taps.</summary>
public sealed class RunningFloatingEffectUICtrl : Component
{
    public UIObjectPool uiObjectPool = null!;
    public Image background = null!;

    public IReadOnlyList<FloatingParticleConfig> particleConfigs =
    [
        new(PoolTag.TreatmentIcon)
        {
            animationDuration = 2, BGColor = Palette.Gain.WithAlpha(0.05f), bgFadeInRatio = 0.08f, bgFadeOutRatio = 0.8f,
            spawnInterval = 0.04f, minParticleLifetime = 0.9f, maxParticleLifetime = 1.4f, minScale = 1, maxScale = 1.7f,
            minHeightRatio = 0.25f, maxHeightRatio = 0.5f, minEndScale = 0.5f,
        },
    ];

    private readonly Dictionary<PoolTag, Routine> activeRoutines = [];

    public int currentActiveParticles { get; private set; }

    public static RunningFloatingEffectUICtrl AddTo(SceneObject parent)
    {
        SceneObject root = parent.Layer("FloatingEffect").AsPage();
        Image tint = root.Layer("Background").Add<Image>(image => (image.Color, image.RaycastTarget) = (Color.Clear, false));
        tint.Enabled = false;
        UIObjectPool pool = root.Layer("Idle").Add<UIObjectPool>(idle => idle.pools = UIObjectPool.IconPools(initialSize: 0));
        return root.Add<RunningFloatingEffectUICtrl>(layer => (layer.background, layer.uiObjectPool) = (tint, pool));
    }

    /// <summary>A stream of this kind that is still running starts anew.</summary>
    public void PlayUseitemEffect(PoolTag poolTag)
    {
        if (particleConfigs.FirstOrDefault(config => config.poolTag == poolTag) is not { } config)
        {
            Log.Warning($"[FloatingEffect] 未找到 {poolTag} 的粒子配置");
            return;
        }
        Tint(config);
        StopParticleEffect(poolTag);
        activeRoutines[poolTag] = StartRoutine(Stream(config));
    }

    /// <summary>Icons that are under way fly on.</summary>
    public void StopParticleEffect(PoolTag poolTag) => activeRoutines.GetValueOrDefault(poolTag)?.Stop();

    private void Tint(FloatingParticleConfig config)
    {
        Tween.KillAll(background);
        (background.Enabled, background.Color) = (true, config.BGColor.WithAlpha(background.Color.A));
        float seconds = config.animationDuration;
        new Sequence()
            .Append(background.FadeTo(config.BGColor.A, seconds * config.bgFadeInRatio))
            .Insert(seconds * (1 - config.bgFadeOutRatio), background.FadeTo(0, seconds * config.bgFadeOutRatio))
            .OnComplete(() => background.Enabled = false).For(background).BoundTo(this);
    }

    // Only icons set out that will be gone when the stream's time is up.
    private IEnumerator Stream(FloatingParticleConfig config)
    {
        float lastStart = Time.Now + config.animationDuration - config.maxParticleLifetime;
        while (Time.Now <= lastStart)
        {
            if (currentActiveParticles < config.maxActiveParticles)
                Launch(config);
            yield return Wait.Seconds(config.spawnInterval);
        }
    }

    private void Launch(FloatingParticleConfig config)
    {
        Rect area = Object.Rect!.Local;
        var start = new Vector2(Chance.Looks.Range(area.Min.X, area.Max.X), area.Min.Y);
        if (uiObjectPool.SpawnFromPool(config.poolTag, new Vector3(start, 0), parent: Object) is not { } icon)
            return;
        Image picture = icon.Get<Image>()!;
        float scale = Chance.Looks.Range(config.minScale, config.maxScale);
        float rise = Chance.Looks.Range(config.minHeightRatio, config.maxHeightRatio) * area.Height;
        float lifetime = Chance.Looks.Range(config.minParticleLifetime, config.maxParticleLifetime);
        float turn = config.randomRotation ? Chance.Looks.Range(-config.maxRotationSpeed, config.maxRotationSpeed) * lifetime : 0;

        currentActiveParticles++;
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
            icon.LocalScale = new Vector2(scale * (config.scaleDown ? float.Lerp(1, config.minEndScale, progress) : 1));
            icon.LocalRotation = turn * progress;
        }
    }
}
