/*
 * Puts the lantern on the screen six times, each with another material, to compare them side by
 * side. Show builds one cell of a grid, a coloured ground with the picture over it, and returns
 * the picture's renderer. The first step keeps the fifth renderer in a field, because the next one
 * dissolves it by overriding a shader value on that visual alone.
 */
using Engine.Testing;

namespace Engine.Manual;

/// <summary>Materials: blend rules, shaders with values, private copies, and values for one visual alone.</summary>
public sealed class MaterialsScene : StepScene
{
    private SpriteRenderer dissolving = null!;

    protected override void Build()
    {
        Step("put one picture on the screen in several ways", () =>
        {
            Show(0, null);
            Show(1, new Material(Blend.Add));
            Show(2, new Material(Blend.Multiply));
            // The shader takes its colour where the fraction of (x + y) * 8 reaches 0.5: a sum of
            // 0.2 gives 1.6 and a stripe, 0.15 gives 1.2 and the plain picture. Multiplying by the
            // picture's alpha keeps the stripes inside its outline.
            Show(3, new Material(Stripes));
            dissolving = Show(4, new Material(Shaders.Dissolve));
            SpriteRenderer wiped = Show(5, new Material(Shaders.DiagonalWipe));
            wiped.Overrides.Set("_Progress", 0.5f);
        });
        Picture("materials");
        // The tween's completion is handed to the step, so the next picture is taken at 0.4 and
        // not on the way.
        Step("dissolve one of them", () =>
            Tween.Value(1, 0.4f, 0.5f, value => dissolving.Overrides.Set("_FadeProgress", value)).Completion);
        Picture("half dissolved");
    }

    /// <summary>A shader of one's own: <c>main</c> answers the colour at a point between (0, 0) and (1, 1).</summary>
    private static readonly Shader Stripes = new("Stripes", """
        uniform float _Count = 8;
        uniform float4 _Color = #E7B252;
        half4 main(float2 at) {
            half4 color = picture(at);
            return mix(color, half4(_Color) * color.a, half(step(0.5, fract((at.x + at.y) * _Count))));
        }
        """);

    private static SpriteRenderer Show(int place, Material? material)
    {
        // Two columns and rows 6 apart; place / 2 is a whole-number division, so place 5 lands at
        // (2.5, -4).
        var at = new SceneObject($"picture {place}") { LocalPosition = new Vector3(place % 2 * 5 - 2.5f, 8 - place / 2 * 6, 0) };
        // Adding and multiplying need something behind the picture, or there would be nothing to
        // blend with.
        new SceneObject("ground", at) { LocalScale = new Vector2(4.6f, 5.6f) }
            .Add<SpriteRenderer>(ground =>
            {
                ground.Sprite = Sprite.White;
                ground.Color = "#24505A";
            });
        return new SceneObject("face", at).Add<SpriteRenderer>(face =>
        {
            face.Sprite = Drawings.Lantern;
            face.Material = material;
            face.Order = 1;
        });
    }
}
