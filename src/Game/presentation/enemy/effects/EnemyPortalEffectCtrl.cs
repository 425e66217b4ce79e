/*
 * Builds the portal from a glowing pool and a looping particle effect, and fades both together.
 * The template method assembles the object; PortalStart and PortalEnd then run the same Fade in
 * opposite directions and return tasks that a caller can await before going on.
 */
namespace Game;

/// <summary>The circle of light on the ground out of which an enemy rises.</summary>
public sealed class EnemyPortalEffectCtrl : Component
{
    public const string Address = "EnemyPortal";

    /// <summary>
    /// The ten runes live 1 s, as long as a round, and move 2.3 × τ / 10, about 1.45 units, in it.
    /// That is one tenth of the circle, so each ends where its neighbour began and the loop shows
    /// no seam. Radius, count and speed must change together.
    /// </summary>
    private static readonly ParticlePreset Light = new(
        1,
        new(Shape.Beam, 3, Size: 7, Life: 0.9f)
        {
            Over = 1, Offset = new(0, 2.2f), Rotation = 90, Aspect = 0.6f, Alpha = 0.3f, FadeIn = 0.4f,
        },
        new(Shape.Ring, 3, Size: 2, Life: 0.9f) { Over = 1, Aspect = 0.24f, Growth = 2.8f, FadeIn = 0.1f },
        new(Shape.Rune, 10, Size: 0.5f, Life: 1)
        {
            Motion = ParticleMotion.Orbit, Radius = 2.3f, IsEven = true, Speed = 2.3f * MathF.Tau / 10, Flatten = 0.24f,
            AlphaBehind = 0.4f, FadeOut = 0,
        },
        new(Shape.Dot, 30, Size: (0.15f, 0.35f), Life: (0.5f, 0.9f))
        {
            Over = 1, Radius = (0, 2.2f), Flatten = 0.24f, Gravity = -9, FadeIn = 0.2f,
        })
    {
        Loops = true,
        Color = "#E2D8FF",
        EndColor = "#6A5ACD",
    };

    public float fadeInDuration = 0.5f;
    public float fadeOutDuration = 0.5f;

    /// <summary>Opens it.</summary>
    public Task PortalStart() => Fade(0, 1, fadeInDuration);

    /// <summary>Closes it.</summary>
    public Task PortalEnd() => Fade(1, 0, fadeOutDuration);

    [Template(Address)]
    private static void Build(SceneObject root)
    {
        root.Add<EnemyPortalEffectCtrl>();
        SpriteRenderer pool = root.At("Pool").Show(Shapes.Of(Shape.Glow), EnemyOrder.Shadow);
        pool.Object.LocalScale = new Vector2(7, 1.9f);
        pool.Color = "#9A84FF";
        pool.Material = new Material(Blend.Add);
        root.Add<ParticleEffect>(light =>
        {
            light.Preset = Light;
            light.PlaysByItself = true;
            light.Order = EnemyOrder.Portal;
        });
    }

    private Task Fade(float from, float to, float seconds)
    {
        // Collected once per fade, so a visual added later is not faded.
        List<Visual> parts = Object.GetAllInChildren<Visual>();
        // Applies the starting alpha at once, before the tween's first step.
        Show(from);
        return Tween.Value(from, to, seconds, Show).WithEase(Ease.Linear).BoundTo(this).Completion;

        void Show(float alpha) => parts.ForEach(part => part.Color = part.Color.WithAlpha(alpha));
    }
}
