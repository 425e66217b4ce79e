/*
 * Checks three small scene effects, each built on a bare SceneObject: a random choice of visible
 * children, a fading veil and a bird that crosses the screen.
 */
namespace Game.Tests.Presentation;

public sealed class AmbientTests
{
    /// <summary>
    /// Limits outside the three candidates are drawn in: 2 to 5 acts as 2 to 3, 4 to 5 as just 3,
    /// and -1 as 0.
    /// </summary>
    [Theory]
    [InlineData(2, 5, "2 3")]
    [InlineData(4, 5, "3")]
    [InlineData(-1, 1, "0 1")]
    public void Some_of_three_decorations_are_shown(int least, int most, string counts)
    {
        using var game = new TestGame();
        Assert.Equal(counts, string.Join(' ', Enumerable.Range(0, 40).Select(_ => CountShown()).Distinct().Order()));

        int CountShown() => new SceneObject().Add<RandomChildActivator>(some =>
        {
            some.candidates = [new(), new(), new()];
            some.minVisible = least;
            some.maxVisible = most;
        }).candidates.Count(one => one!.Active);
    }

    [Fact]
    public void A_veil_that_is_started_late_is_gone_at_once()
    {
        using var game = new TestGame();
        var mist = new Material(GameShaders.Erosion);
        var veil = new SceneObject().Add<ErosionFadeEffect>(one =>
        {
            one.material = mist;
            one.AnimateOnStart = false;
        });
        // The veil stays untouched until told to start; after this wait a single step must finish
        // the whole fade.
        game.Step(120);
        Assert.Equal(0, mist.GetFloat("_Progress"));
        veil.StartAnimate();
        game.Step();
        Assert.Equal((1, false), (mist.GetFloat("_Progress"), veil.Object.Active));
    }

    [Fact]
    public void A_bird_plays_its_animation_once_in_a_flight_and_stops_on_the_end_point()
    {
        using var game = new TestGame();
        var bird = new SceneObject();
        Animator wings = bird.Add<Animator>().Add("Fly", 0.5f, _ => { }, loops: true);
        var flight = bird.Add<FlyAcrossScreen>(one => one.loop = false);
        game.Until(() => !flight.Enabled);
        Assert.Equal(flight.endPoint, bird.Position);
        // The clip loops, so a time near 1 shows that the flight ended after one pass.
        Assert.Equal(1, wings.NormalizedTime, 0.02f);
    }
}
