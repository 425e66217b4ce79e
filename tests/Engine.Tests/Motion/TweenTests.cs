/*
 * Checks tweens, sequences and timelines by stepping a game through frames of 1/60 second and
 * reading the values they write into local variables. Callbacks add to lists where their order
 * matters, and Completion tells a run that ended by itself (true) from one that was killed
 * (false).
 */
namespace Engine.Tests.Motion;

public sealed class TweenTests
{
    /// <summary>
    /// The return type picks out the curves and leaves out inherited methods such as GetHashCode.
    /// </summary>
    public static TheoryData<string> EaseNames =>
        new(typeof(Ease).GetMethods().Where(method => method.ReturnType == typeof(float)).Select(method => method.Name));

    [Theory]
    [MemberData(nameof(EaseNames))]
    public void Every_ease_leads_from_start_to_end(string name)
    {
        var ease = typeof(Ease).GetMethod(name)!.CreateDelegate<EaseFunction>();
        Assert.Equal(0, ease(0), 1e-3f);
        Assert.Equal(1, ease(1), 1e-3f);
    }

    [Fact]
    public void A_sequence_plays_its_parts_in_order_and_again_in_each_round()
    {
        using var game = new TestGame();
        var log = new List<string>();
        float moved = 0;
        float joined = 0;
        var sequence = new Sequence();
        sequence.AppendCallback(() => log.Add("a"))
            .Append(Tween.Value(0, 10, 0.5f, x => moved = x).WithEase(Ease.Linear))
            .Join(Tween.Value(0, 1, 0.25f, x => joined = x))
            .AppendInterval(0.25f)
            .AppendCallback(() => log.Add("b"))
            .WithLoops(2);
        // The joined tween runs beside the one before it and adds no time: 0.5 + 0.25.
        Assert.Equal(0.75f, sequence.Duration);
        game.Step(15);
        Assert.Equal(["a"], log);
        Assert.Equal(5, moved, 0.2f);
        Assert.Equal(1, joined);
        game.Step(15);
        Assert.Equal(10, moved);
        // Makes 92 frames in all, just past the 90 that two rounds of 0.75 seconds take.
        game.Step(62);
        Assert.Equal(["a", "b", "a", "b"], log);
        Assert.True(sequence.Completion.Result);
    }

    [Fact]
    public void A_sequence_that_its_own_callback_kills_goes_no_further()
    {
        using var game = new TestGame();
        var sequence = new Sequence();
        sequence.AppendCallback(() => sequence.Kill()).AppendCallback(() => Assert.Fail("called after the end"));
        game.Step();
        Assert.False(sequence.Completion.Result);
    }

    /// <summary>
    /// NaN compares false with everything, so a plain check for elapsed time would never succeed.
    /// Such a length has to count as over, with the tween still reaching its end value.
    /// </summary>
    [Fact]
    public void A_length_that_is_no_number_holds_nobody_up()
    {
        using var game = new TestGame();
        float value = 0;
        game.Await(Tween.Value(0, 8, float.NaN, x => value = x).WithDelay(float.NaN).Completion, seconds: 1);
        game.Await(new Sequence().AppendInterval(float.NaN).Completion, seconds: 1);
        game.Await(
            new SceneObject().Add<Animator>().StartRoutine(new[] { Wait.Seconds(float.NaN) }.GetEnumerator()).Completion, seconds: 1);
        Assert.Equal(8, value);
    }

    /// <summary>
    /// The later clip is added first, so start times decide and not the order of adding. Before the
    /// first clip its start value shows; at 2.5, between the clips, the end value 10 stays.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1.5, 5)]
    [InlineData(2.5, 10)]
    [InlineData(3.5, 25)]
    public void A_track_shows_the_clip_that_began_last(double position, float expected)
    {
        using var game = new TestGame();
        float x = -1;
        Timeline timeline = new SceneObject().Add<Timeline>().Add("x", 3, 1, t => x = 20 + 10 * t).Add("x", 1, 1, t => x = 10 * t);
        timeline.Position = position;
        timeline.Evaluate();
        Assert.Equal(expected, x);
    }

    [Fact]
    public void Back_and_forth_returns_and_killing_with_completion_jumps_to_the_end()
    {
        using var game = new TestGame();
        float value = -1;
        Tween.Value(0, 8, 0.5f, x => value = x).WithEase(Ease.Linear).WithLoops(2, LoopMode.BackAndForth);
        // 0.75 seconds: one way of 0.5 and half of the way back.
        game.Step(45);
        Assert.Equal(4, value, 0.2f);
        game.Step(30);
        Assert.Equal(0, value, 1e-3f);

        var ends = new List<string>();
        Tween tween = Tween.Value(0, 8, 9, x => value = x).OnComplete(() => ends.Add("complete")).OnKill(() => ends.Add("kill"));
        tween.Kill(complete: true);
        // The tween has already ended, so this adds no second "kill".
        tween.Kill();
        Assert.Equal(8, value);
        Assert.Equal(["complete", "kill"], ends);
    }
}
