using System.Collections;

namespace Game;

/// <summary>Shows one hit at a time on a figure: sound, burst and rings, the figure's reeling and the jolt of its plates.</summary>
public sealed class EnemyHitReactionController : Component
{
    private const int MostRings = 5;
    private const float RingGrowth = 5;
    private const int BurstOrderAboveFigure = 10;

    private static readonly ParticlePreset Burst = new(
        0.1f,
        new(Shape.Glow, 1, Size: 0.55f, Life: 0.14f) { Growth = 1.6f },
        new(Shape.Glint, 1, Size: 0.55f, Life: 0.14f) { Growth = 1.4f, Rotation = (-20, 20), Color = Color.White },
        new(Shape.Drop, 14, Size: (0.08f, 0.16f), Life: (0.2f, 0.4f))
        {
            Speed = (2, 4.5f), Drag = 5, Gravity = 1.5f, Aspect = 0.35f, FacesMotion = true,
        })
    {
        Color = "#FFF6D8",
        EndColor = "#FF8C42",
    };

    private static readonly ParticlePreset ShockWave = new(
        0, new ParticleLayer(Shape.Ring, 0, Size: 1, Life: 1) { Growth = RingGrowth, FadeOut = 0.7f })
    {
        Color = new Color(1, 0.92f, 0.62f),
    };

    private Routine? activeReaction;

    /// <summary>A burst with its rings, as large as the figure that it strikes.</summary>
    public static void PlayImpactEffectOnce(SpriteRenderer? target, Vector3 position, EnemyHitReactionSettings settings)
    {
        float side = target == null ? EnemyFigure.MinionWidth : MathF.Max(target.Bounds.Width, target.Bounds.Height);
        ParticleEffect burst = ParticleEffect.PlayOnce(Burst, position);
        burst.Object.LocalScale = new Vector2(side);
        if (target == null)
            return;
        burst.SortingLayer = target.SortingLayer;
        burst.Order = target.Order + BurstOrderAboveFigure;
        if (settings.enableShockwave)
            EmitShockwave(burst, side, settings);
    }

    /// <summary>
    /// Calls <paramref name="onGlobalImpact"/> at once, and ends when the figure is at rest again, is gone or the reaction is stopped.
    /// </summary>
    public Task PlayDefaultHitReaction(SpriteRenderer? target, RectNode? uiShakeRoot, EnemyHitReactionSettings settings,
        Action onGlobalImpact)
    {
        StopAndRestore();
        if (target != null)
        {
            AudioManager.PlaySfx("Atk_Hit_Flesh");
            if (settings.playBreakSfx)
                AudioManager.PlaySfx("Atk_Hit_Break");
        }
        Guard.Run(onGlobalImpact);
        if (target == null)
            return Task.CompletedTask;
        activeReaction = StartRoutine(React(target, uiShakeRoot, settings));
        return activeReaction.Completion;
    }

    public void StopAndRestore() => activeReaction?.Stop();

    private static void EmitShockwave(ParticleEffect burst, float figureSide, EnemyHitReactionSettings settings)
    {
        ParticleEffect rings = ParticleEffect.PlayOnce(ShockWave, burst.Object.Position);
        rings.Name = "ShockWave";
        rings.SortingLayer = burst.SortingLayer;
        rings.Order = burst.Order;
        float size = settings.shockwaveMaxScale * figureSide / RingGrowth;
        int count = Math.Clamp(settings.shockwaveCount, 1, MostRings);
        for (int i = 0; i < count; i++)
        {
            // Inner rings are brighter and die sooner; a single one has the full size and the full light.
            float outward = count == 1 ? 1 : i / (count - 1f);
            float light = count == 1 ? 1 : 1 - 0.6f * outward;
            rings.Emit(size: size * (0.55f + 0.45f * outward), life: settings.shockwaveDuration * (0.58f + 0.42f * outward),
                tint: Color.White.WithAlpha(settings.shockwaveAlpha * light));
        }
    }

    private static IEnumerator React(SpriteRenderer figure, RectNode? plates, EnemyHitReactionSettings settings)
    {
        // The picture's own object belongs to the action pop, so its parent reels.
        SceneObject body = figure.Object.Parent is { } parent ? parent : figure.Object;
        Vector2 restScale = body.LocalScale;
        Vector3 restPlace = body.LocalPosition;
        float restAlpha = figure.Color.A;
        Vector2 center = figure.Bounds.Center;
        Vector2 toCenter = body.ToLocal(center) * restScale;
        Vector2 jolt = Vector2.Zero;
        bool hasBurst = false;
        try
        {
            for (float elapsed = 0; elapsed < settings.Duration && figure != null; elapsed += Time.Delta)
            {
                if (!hasBurst && elapsed >= settings.hitBurstStartDelay)
                {
                    hasBurst = true;
                    PlayImpactEffectOnce(figure, new Vector3(center, body.Position.Z), settings);
                }
                Show(settings.ScaleAt(elapsed), settings.AlphaAt(elapsed), settings.JoltAt(elapsed));
                yield return null;
            }
        }
        finally
        {
            Show(1, 1, Vector2.Zero);
        }

        // Only the alpha and only its own share of the plates' place: others may dim the figure or move the plates meanwhile.
        void Show(float scale, float alpha, Vector2 nextJolt)
        {
            body.LocalScale = restScale * scale;
            body.LocalPosition = restPlace + new Vector3(toCenter * (1 - scale), 0);
            if (figure != null)
                figure.Color = figure.Color.WithAlpha(restAlpha * alpha);
            if (plates != null)
                plates.AnchoredPosition += nextJolt - jolt;
            jolt = nextJolt;
        }
    }
}
