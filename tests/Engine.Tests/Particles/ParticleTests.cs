/*
 * Checks timing, looping, colour and memory use of particle effects. Tests step a game with fixed
 * frame lengths and count live particles, or draw the scene and read single pixels. Most use
 * Stream or a variation of it, whose numbers decide the expected times and counts.
 */
using Engine.Tests.Drawing;
using SkiaSharp;

namespace Engine.Tests.Particles;

public sealed class ParticleTests
{
    /// <summary>
    /// Lasts 1 second and gives off 10 particles spread over it. As each lives 0.5 seconds, about 5
    /// are alive at a time once it runs evenly.
    /// </summary>
    private static readonly ParticlePreset Stream = new(1, new ParticleLayer(Shape.Disc, 10, Size: 1, Life: 0.5f) { Over = 1, Speed = 1 });

    [Fact]
    public void A_round_takes_delay_and_duration_and_its_last_particles_live_on()
    {
        using var game = new TestGame();
        ParticleEffect effect = Effect(Stream with { Delay = 0.2f });
        Task round = effect.PlayAsync();
        // 11 frames are about 0.18 seconds, still within the delay of 0.2.
        game.Step(11);
        Assert.Equal(0, effect.ParticleCount);
        game.Await(round);
        // The round ends after 0.2 + 1 seconds; the last particles are still alive then, so the
        // effect goes on playing.
        Assert.InRange(Time.Now, 1.19f, 1.24f);
        Assert.True(effect.IsPlaying);
        game.Until(() => !effect.IsPlaying, 0.5f);
    }

    [Fact]
    public void A_loop_is_even_at_any_frame_rate_and_stops_with_those_below_it()
    {
        using var game = new TestGame();
        ParticleEffect outer = Effect(ParticlePreset.None);
        ParticleEffect inner = Effect(Stream with { Loops = true }, outer.Object);
        outer.Play();
        // 0.7 seconds exceed one particle life, so the count has settled before it is measured.
        game.Step(10, 0.07f);
        foreach (float frame in (float[])[0.09f, 0.003f, 0.033f, 0.071f])
        {
            game.Step(17, frame);
            Assert.InRange(inner.ParticleCount, 4, 6);
        }
        outer.Stop();
        Assert.False(inner.IsPlaying);
    }

    [Fact]
    public void An_effect_played_once_takes_its_object_with_it()
    {
        using var game = new TestGame();
        SceneObject place = ParticleEffect.PlayOnce(Stream with { Loops = true }, Vector3.Zero).Object;
        // The preset loops, yet it plays one round here: 1 second and 0.5 for the last particles,
        // with a little to spare.
        game.Until(() => place == null, 1.6f);
    }

    /// <summary>
    /// Yellow times magenta leaves red, and an opacity of 0.4 over black gives 0.4 * 255 = 102, or
    /// 66 in hex. The effect moves from -2 to 2 after emitting, so the particle is found at 2 if it
    /// follows and at -2 if it was left behind.
    /// </summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, -2)]
    public void Particles_show_both_colours_and_the_groups_opacity_where_they_belong(bool leavesBehind, float x)
    {
        using var game = new TestGame();
        Shot.Stage();
        ParticleEffect effect = Effect(new ParticlePreset(0, new ParticleLayer(Shape.Disc, 0, Size: 2, Life: 9)) { Color = "#FFFF00" });
        effect.Color = "#FF00FF";
        effect.LeavesBehind = leavesBehind;
        effect.Object.Position2 = new Vector2(-2, 0);
        effect.Object.Add<CanvasGroup>().Alpha = 0.4f;
        effect.Emit();
        effect.Object.Position2 = new Vector2(2, 0);
        using Shot shot = Shot.Take();
        Assert.Equal(("#660000", "#000000"), (shot.At(x, 0), shot.At(-x, 0)));
    }

    [Fact]
    public void Running_and_drawing_particles_and_trails_takes_no_memory()
    {
        using var game = new TestGame();
        Shot.Stage();
        ParticleEffect effect = Effect(Stream with { Loops = true });
        effect.Play();
        effect.Object.Add<Trail>();
        using SKSurface surface = SKSurface.Create(new SKImageInfo(100, 100));
        // The first run lets buffers grow and code get compiled; only the second, equal run is
        // measured.
        Run();
        long before = GC.GetAllocatedBytesForCurrentThread();
        Run();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Run()
        {
            for (int frame = 0; frame < 90; frame++)
            {
                // Moves on for 30 frames and then jumps back, so the trail keeps changing while
                // memory is measured.
                effect.Object.Position2 = new Vector2(frame % 30 * 0.1f, 0);
                game.Step();
                App.Current.Drawing.Draw(surface.Canvas);
            }
        }
    }

    private static ParticleEffect Effect(ParticlePreset preset, SceneObject? parent = null) =>
        new SceneObject("effect", parent).Add<ParticleEffect>(effect => effect.Preset = preset);
}
