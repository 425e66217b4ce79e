/*
 * Builds one crowded picture from nearly everything the other scenes show, then stages a single
 * strike on it. SetStage fills the world with sky, moon, ghost and lanterns, and LayDesk puts the
 * canvas, slots, marks and cards before them. Drawing order holds the picture together: the stage
 * uses orders below zero, slots and marks small positive ones, and the strike 29 and 30. The
 * places of slots and ghost are repeated as literals in the strike, so moving one means moving the
 * other.
 */
using Engine.Testing;
using static Engine.Manual.PlainLooks;

namespace Engine.Manual;

/// <summary>The most of the engine on one picture: a ghost under the moon, and the desk from which it is fought.</summary>
public sealed class ShowcaseScene : StepScene
{
    /// <summary>
    /// The sky darkens upwards, with noise stretched sideways into bands that drift with _Time. far
    /// and near are 1 below their ridge lines and 0 above, and near is mixed in last so that it
    /// covers the farther hills.
    /// </summary>
    private static readonly Shader Night = new("Night", """
        half4 main(float2 at) {
            float3 sky = mix(float3(0.20, 0.27, 0.56), float3(0.02, 0.03, 0.09), smoothstep(0.4, 1, at.y));
            sky += 0.07 * noise(at * float2(4, 22) + float2(_Time * 0.1, 0));
            float far = smoothstep(0.001, 0, at.y - 0.53 - 0.07 * noise(float2(at.x * 4, 1)));
            float near = smoothstep(0.001, 0, at.y - 0.48 - 0.05 * noise(float2(at.x * 7, 9)));
            return half4(mix(mix(sky, float3(0.10, 0.14, 0.33), far), float3(0.04, 0.06, 0.14), near), 1);
        }
        """);

    /// <summary>
    /// Forty glints are given out over 2 and each lives 2, so about forty are in the air once the
    /// loop is going.
    /// </summary>
    private static readonly ParticlePreset Fireflies = new(
        2, new ParticleLayer(Shape.Glint, 40, Size: (0.15f, 0.5f), Life: 2) { Over = 2, Radius = (3, 7), Speed = 0.2f, FadeIn = 0.4f })
    {
        Loops = true,
        Color = "#FFF3C4",
    };

    protected override void Build()
    {
        Step("set the stage", SetStage);
        Step("lay the desk", LayDesk);
        // Lets the looping effects fill the air before the strike.
        Pause(1.5f);
        Step("strike", () =>
        {
            // Begins at the first slot, which LayDesk puts at x (0 - 1) * 3.4 = -3.4, and ends
            // where the blast is set off.
            var arc = new Spline(new(-3.4f, -2.6f), new(-4.2f, 2), new(-1.4f, 5.4f));
            SceneObject bolt = Thing("bolt", Shapes.Of(Shape.Glow), -3.4f, -2.6f, 1.6f, order: 30).Object;
            bolt.Add<Trail>(trail =>
            {
                trail.Sprite = Shapes.Of(Shape.Ribbon);
                trail.StartWidth = 0.6f;
                trail.Seconds = 0.6f;
                trail.Order = 29;
                trail.Gradient = new Gradient("#FFFFFF", "#FFD700", "#FF4500");
            });
            // Handing over the completion holds back the hit until the bolt has arrived.
            return Tween.Run(0.4f, way => bolt.Position2 = arc.At(way)).WithEase(Ease.Linear).Completion;
        });
        Step("hit", () => ParticleEffect.PlayOnce(ParticlesScene.Blast, new Vector3(-1.4f, 5.4f, 0)).Order = 30);
        // The flash and ring of the blast live 0.5, so the picture catches them still growing.
        Pause(0.22f);
        Picture("showcase");
    }

    private static void SetStage()
    {
        SpriteRenderer sky = Thing("sky", Sprite.White, 0, 0, order: -10);
        // Thing takes one scale for both axes, so the tall sky sets its own afterwards.
        sky.Object.LocalScale = new Vector2(12, 26.7f);
        sky.Material = new Material(Night);
        // One full turn in 120 seconds, without end; 360 degrees look like 0, so the restart isn't
        // seen.
        Thing("moonlight", Shapes.Of(Shape.Rays), 0, 6.4f, 17, "#8FA9E070", -9).Object.TurnTo(360, 120).WithEase(Ease.Linear).WithLoops(-1);
        Thing("halo", Shapes.Of(Shape.Glow), 0, 6.4f, 14, "#8FA9E0", -8).Material = new Material(Blend.Add);
        Thing("moon", Shapes.Of(Shape.Disc), 0, 6.4f, 6.6f, "#C4D2F5", -7);
        // At the ghost's own place and one order behind it, so that it shows around the edges.
        Thing("aura", Glow.Of(Drawings.Ghost, 90), 0, 4.6f, color: "#141A58", order: -6);
        SpriteRenderer ghost = Thing("ghost", Drawings.Ghost, 0, 4.6f, order: -5);
        ghost.Material = new Material(Shaders.Dissolve);
        // The value runs from 1, whole, to 0, gone, so the ghost stands partly dissolved.
        ghost.Overrides.Set("_FadeProgress", 0.72f);
        Loop(Fireflies, 0, 6, 1);
        Loop(ParticlesScene.Runes, 0, 2.4f, 2);
        foreach (float x in (float[])[-5, 5])
        {
            Thing("lantern", Drawings.Lantern, x, 0.4f, 0.36f, order: -4);
            Loop(ParticlesScene.Embers, x, 1.3f, 0.7f);
        }
    }

    private static void LayDesk()
    {
        SceneObject canvas = new SceneObject("Canvas").Add<Canvas>(one => one.Mode = CanvasMode.Camera).Object;
        Label title = canvas.Box("Title", 0, 70, 1200, 190).Write("瓶中迷宫");
        title.Style = new TextStyle("MaShanZheng-Regular", 160) { Foot = Brass, Shadow = 8 };
        Slider health = canvas.Box("Health", 260, 280, 680, 60).Bar(Wax);
        // 214 of 360 is about 0.594. Bar and text are set apart, so neither follows the other.
        health.Value = 0.6f;
        health.Object.Write("214 / 360").Style = new TextStyle("NotoSansSC-Black", 40) { Outline = 4 };
        canvas.Box("Damage", 700, 520, 440, 220).Write("128").Style =
            new TextStyle("NotoSansSC-Black", 170) { Italic = true, Outline = 9, Foot = "#FF9A3D", Glow = "#FF6A2A" };
        // Reaches 30 past each side of the 1200 that the title spans, which keeps the round
        // corners out of sight.
        canvas.Box("Desk", -30, 1400, 1260, 1300).Plate("#222D38");
        foreach ((int place, Color color) in new[] { Brass, Glass, Wax }.Index())
        {
            float x = (place - 1) * 3.4f;
            Thing("light", Shapes.Of(Shape.Glow), x, -2.6f, 4.6f, color, 1).Material = new Material(Blend.Add);
            Thing("slot", Shapes.Of(Shape.Hexagon), x, -2.6f, 3.2f, Brass, 2);
            // The places 0, 1 and 2 give the numbers 10, 7 and 4.
            Mark(10 - place * 3, x, -2.6f, color);
        }
        RichTextScene.Wave(canvas.Box("Call", 0, 1780, 1200, 110).Write("把刻印按进武器槽", 60));
        ListBlessings(ScrollView.Build(canvas.Box("Blessings", 0, 1930, 1200, 400), Axis.Horizontal, softness: 140));
        SceneObject strike = canvas.Box("Strike", 330, 2420, 540, 140).Plate("#FFD98A").Object;
        strike.Write("<color=#2A1E14>攻击", 60);
        strike.Add<Button>();
    }

    private static void ListBlessings(ScrollView list)
    {
        // The layout sets the cards side by side, which is why their boxes are all made at 0, 0.
        list.Content.Object.Add<HorizontalLayout>(layout => layout.Spacing = 24);
        foreach (string name in (string[])["余烬", "潮汐", "灯芯", "月相", "回声"])
        {
            SceneObject card = list.Content.Object.Box(name, 0, 0, 320, 400).Plate(Glass).Object;
            card.Box("Icon", 96, 24, 128, 160).Add<Image>(icon => icon.Sprite = Drawings.Lantern);
            card.Box("Name", 0, 180, 320, 80).Write(name, 52);
            card.Box("Rule", 24, 260, 272, 110).Write("每回合首次攻击<br>伤害<color=#FFD142>+25%</color>", 34);
        }
        // Five cards of 320 and four gaps make 1696 in a view of 1200, so half-way leaves 248
        // hidden on either side. It comes after the cards because the middle depends on their
        // width.
        list.HorizontalPosition = 0.5f;
    }

    private static void Loop(ParticlePreset preset, float x, float y, float scale) =>
        new SceneObject("effect") { Position2 = new Vector2(x, y), LocalScale = new Vector2(scale) }
            .Add<ParticleEffect>(effect =>
            {
                effect.Preset = preset;
                // Starts without a call to Play, unlike the effects made in ParticlesScene.
                effect.PlaysByItself = true;
                // One above the lanterns at -4, so embers and fireflies pass in front of the stage
                // but behind the slots.
                effect.Order = -3;
            });
}
