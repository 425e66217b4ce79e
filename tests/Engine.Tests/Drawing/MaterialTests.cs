/*
 * Checks where a shader gets its values, what a broken shader leaves on the screen, and how blend
 * rules mix colours. Show puts a white square with a material on the stage, and the tests read the
 * drawn pixels back through Shot. The first two tests use a left and a right square, which Colours
 * reads at three points.
 */
namespace Engine.Tests.Drawing;

public sealed class MaterialTests
{
    /// <summary>
    /// With the defaults the lower half shows _Color and the upper half a grey of strength _Light.
    /// _Light has no default and starts at 0, which is black.
    /// </summary>
    private static readonly Shader flat = new("Flat", """
        uniform float4 _Color = #FF0000;
        uniform float2 _Share = 1, 0.5;
        uniform float _Light;
        half4 main(float2 at) {
            return at.x < _Share.x && at.y < _Share.y ? half4(_Color) : half4(half3(half(_Light)), 1);
        }
        """);

    [Fact]
    public void Values_come_from_the_visual_then_its_material_then_everywhere()
    {
        using var game = new TestGame();
        Shot.Stage();
        var shared = new Material(flat);
        SpriteRenderer left = Show(shared, -2);
        SpriteRenderer right = Show(shared, 2);
        Assert.Equal(("#FF0000", "#000000", "#FF0000"), Colours());
        shared.Set("_Color", "#00FF00");
        right.Overrides.Set("_Color", "#0000FF");
        Material.Globals.Set("_Light", 1f);
        Assert.Equal(("#00FF00", "#FFFFFF", "#0000FF"), Colours());
        // The new material takes over green from the shared one and is then on its own: yellow,
        // set on the shared one later, does not reach it. The right square shows yellow as soon as
        // its override is cleared.
        left.Material = new Material(shared);
        left.Material.Set("_Share", new Vector2(1, 1));
        shared.Set("_Color", "#FFFF00");
        right.Overrides.Clear();
        Assert.Equal(("#00FF00", "#00FF00", "#FFFF00"), Colours());
        // Has asks what the shader declares: _Light counts although it was set in the globals and
        // not on this material.
        Assert.True(shared.Has("_Light") && !shared.Has("_Progress"));
    }

    [Fact]
    public void A_shader_that_does_not_compile_shows_the_picture_plain_and_says_so_once()
    {
        using var game = new TestGame { ExpectsErrors = true };
        Shot.Stage();
        var broken = new Material(new Shader("Broken", "half4 main(float2 at) { return nothing; }"));
        Show(broken, -2).Color = "#FF0000";
        Show(broken, 2).Color = "#0000FF";
        Assert.Equal(("#FF0000", "#FF0000", "#0000FF"), Colours());
        // Draws the same two squares once more; the count must stay at 1 over two visuals and two
        // shots.
        Colours();
        Assert.Equal(1, game.App.Log.ErrorCount);
    }

    /// <summary>
    /// Worked on the ground #402040. Add sums each channel, 80 + 40 = C0 in hex. Multiply takes the
    /// product over 255, so red is 128 * 64 / 255 = 32, or 20 in hex.
    /// </summary>
    [Theory]
    [InlineData(Blend.Normal, "#804020")]
    [InlineData(Blend.Add, "#C06060")]
    [InlineData(Blend.Multiply, "#200808")]
    public void A_blend_rule_joins_the_picture_with_what_lies_below(Blend blend, string expected)
    {
        using var game = new TestGame();
        Shot.Stage().Background = "#402040";
        Show(new Material(blend), 0).Color = "#804020";
        // Bears its blend rule itself and is shown without a material, yet must give the same
        // colour as the white square tinted through one.
        var brown = new Sprite("brown", 100, 100, canvas => canvas.Clear(0xFF804020)) { Blend = blend };
        new SceneObject("without a material") { LocalPosition = new Vector3(3, 0, 0) }.Add<SpriteRenderer>(one => one.Sprite = brown);
        using Shot shot = Shot.Take();
        Assert.Equal((expected, expected), (shot.At(0, 0), shot.At(3, 0)));
    }

    /// <summary>Lower and upper half of the left picture, lower half of the right one.</summary>
    private static (string, string, string) Colours()
    {
        using Shot shot = Shot.Take();
        return (shot.At(-2, -0.5f), shot.At(-2, 0.5f), shot.At(2, -0.5f));
    }

    private static SpriteRenderer Show(Material material, float x) =>
        new SceneObject("picture") { LocalPosition = new Vector3(x, 0, 0), LocalScale = new Vector2(2, 2) }
            .Add<SpriteRenderer>(one =>
            {
                one.Sprite = Sprite.White;
                one.Material = material;
            });
}
