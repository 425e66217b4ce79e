/*
 * Checks that turning a parent carries along what hangs below it, using three nested discs. The
 * first step creates them and fills the fields that the later steps and checks read.
 */
using Engine.Testing;

namespace Engine;

/// <summary>Objects follow the one they hang under: a moon circles a planet that circles a sun.</summary>
public sealed class TreeScene : StepScene
{
    private SceneObject sun = null!;
    private SceneObject planet = null!;
    private SceneObject moon = null!;

    protected override void Build()
    {
        Step("place them", () =>
        {
            sun = Disc("Sun", null, 2, "#FFC46A");
            planet = Disc("Planet", sun, 1, "#4C7FA8");
            moon = Disc("Moon", planet, 0.4f, "#E8E2D0");
            planet.LocalPosition = new Vector3(4, 0, 0);
            moon.LocalPosition = new Vector3(1.5f, 0, 0);
        });
        Picture("in a row");
        Step("turn the sun", () => sun.LocalRotation = 90);
        // The moon is 4 + 1.5 = 5.5 from the sun, and a quarter turn swings that from the x to the
        // y axis.
        Check("all stand above it", () => Vector2.Distance(moon.Position2, new Vector2(0, 5.5f)) < 0.001f);
        Step("turn the planet", () => planet.LocalRotation = 90);
        // The planet stays at (0, 4); the two quarter turns add up to 180 degrees, so the moon's
        // 1.5 points left.
        Check("the moon stands beside it", () => Vector2.Distance(moon.Position2, new Vector2(-1.5f, 4)) < 0.001f);
        Picture("turned");
    }

    private static SceneObject Disc(string name, SceneObject? parent, float radius, Color color)
    {
        using SKSurface surface = SKSurface.Create(new SKImageInfo(200, 200));
        using var paint = new SKPaint { Color = color.ToSkia(), IsAntialias = true };
        surface.Canvas.DrawCircle(100, 100, 99, paint);
        var disc = new SceneObject(name, parent);
        disc.Add<SpriteRenderer>(one => one.Sprite = new Sprite(name, surface.Snapshot(), 100 / radius));
        return disc;
    }
}
