/*
 * Checks the track that rolls marks into their places in the hand. Each entry of CurrentBalls is a
 * ball or a gap, and a ball has a target distance along the spline. The tests replace, append and
 * retarget balls, then look at their order, their position and whether they still move.
 */
namespace Game.Tests.Deck;

public sealed class HandTrackTests : TableTests
{
    private static HandMarkSplineController Track => BattleEffectController.Instance.handMarkTrack!;

    [Fact]
    public void A_refreshed_mark_rests_where_its_forerunner_did()
    {
        using TestGame game = NewGame();
        DealOnTheDesk();
        // The old ball is read before the refresh replaces it, so its resting distance can be
        // compared with that of mark 9.
        MistNumberBall old = Track.CurrentBalls[3]!;
        float rest = old.GetTargetDistance();

        // One mark is given for two positions; it takes the first, index 3.
        game.Await(Deck.RefreshMarksAtPositions([new MarkEntity { uid = 9, markNumber = 1 }], [3, 4]));

        MistNumberBall fresh = Track.CurrentBalls[3]!;
        Assert.Equal((Table.Mark(9).Object, rest, false), (fresh.Object, fresh.GetTargetDistance(), fresh.IsMoving));
    }

    [Fact]
    public void Marks_that_join_the_row_close_its_gaps_and_nothing_rolls()
    {
        using TestGame game = NewGame();
        DealOnTheDesk();
        SceneObject[] row = [.. Track.CurrentBalls.Select(ball => ball!.Object)];
        (SceneObject far, SceneObject late) = (new SceneObject("Far"), new SceneObject("Late"));
        // Index 7 lies past the five dealt balls, so the list grows to 8 with gaps between. The
        // late ball asks for places 1 and 2, which are taken, and the count stays at 8.
        Track.RegisterAndInitializeBalls([far], [7]);
        Track.RegisterAndInitializeBalls([late], [1, 2]);
        Assert.Equal(8, Track.CurrentBalls.Count);

        // Closing up leaves seven balls with the late one last. The task is complete on return
        // because nothing has to roll.
        Assert.True(Track.StartBallMovementAsync([row[0], late], BallTargetMode.MoveForwardUnits).IsCompleted);

        Assert.Equal([.. row, far, late], Track.CurrentBalls.Select(ball => ball!.Object));
        Assert.DoesNotContain(Track.CurrentBalls, ball => ball!.IsMoving);
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(3, 0)]
    public void A_ball_rolls_from_where_it_lies_to_a_new_target_in_either_direction(int from, int to)
    {
        using TestGame game = NewGame();
        DealOnTheDesk();
        List<Vector3> places = Track.GetDefaultBallPositions();
        var ball = new SceneObject("Ball") { Position = places[from] }.Add<MistNumberBall>();
        ball.Initialize(Track.targetSpline, 8);
        // A new target alone does not start the ball: five steps later it has not moved, and only
        // ReactivateMovement sets it off.
        ball.UpdateTargetDistance(Track.CurrentBalls[to]!.GetTargetDistance());
        game.Step(5);
        Assert.Equal(places[from], ball.Object.Position);

        ball.ReactivateMovement();
        game.Step(3);
        // After three steps it has left its start but covered at most 0.5, so it rolls and does
        // not jump to its target.
        Assert.InRange(MathF.Abs(ball.Object.Position.X - places[from].X), 0.03f, 0.5f);
        game.Until(() => !ball.IsMoving, 2);
        Assert.Equal((places[to], Vector2.One), (ball.Object.Position, ball.Object.LocalScale));
    }
}
