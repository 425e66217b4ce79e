/*
 * Checks the helpers for random offsets, scattered points, timed moves and transform vectors
 * within a TestGame. Random results are judged by their range over many draws. Moves run as
 * routines on a host object, and the test drives them by stepping the game or awaiting their
 * completion.
 */
using static Game.SimpleTransformConverter;

namespace Game.Tests.Core;

public sealed class MotionUtilityTests
{
    [Theory]
    [InlineData(5, -5, 1, 0)]
    [InlineData(0, 4, 1, 9)]
    public void A_random_offset_stays_in_its_range_and_out_of_the_hole(float min, float max, float radius, float center)
    {
        using var game = new TestGame();
        float[] drawn =
            [.. Enumerable.Range(0, 200).Select(_ => SimpleTransformConverter.GetRandomOffsetWithHole(min, max, radius, center))];
        // The smallest of 200 draws must lie within 0.3 of the lower bound: for 5 and -5 between
        // -5 and -4.7. That case gives its bounds in reverse, so the helper has to order them
        // itself.
        Assert.Equal(MathF.Min(min, max) + 0.15f, drawn.Min(), 0.15f);
        Assert.Equal(MathF.Max(min, max) - 0.15f, drawn.Max(), 0.15f);
        // In the first case the hole reaches from -1 to 1. In the second it reaches from 8 to 10,
        // outside the range from 0 to 4, and must take nothing away.
        Assert.DoesNotContain(drawn, value => MathF.Abs(value - center) < radius);
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 5)]
    public void Points_without_room_are_left_out_or_overlap(bool mayOverlap, int expected)
    {
        using var game = new TestGame();
        // Where overlap is refused, only one point finds room. Where it is allowed, all five come
        // back although they do not fit.
        Assert.Equal(
            expected, RandomPositionGenerator.GenerateNonOverlappingPointsAsymmetric(1, 1, 1, 1, 5, 9, 10, default, mayOverlap, 0).Count);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_move_calls_back_only_when_its_object_arrives(bool isDestroyed)
    {
        using var game = new TestGame();
        var moved = new SceneObject("moved") { Position = Vector3.One };
        Vector3? arrived = null;
        Routine move = new SceneObject("host").Add<CanvasGroup>()
            .StartRoutine(SimpleCoroutineCollection.MoveGivenDistance(moved, Vector3.UnitX, 0.5f, () => arrived = moved.Position));
        game.Step(15);
        // Fifteen steps bring it half way, from 1 to 1.5, so the destruction below hits it in the
        // middle of the move.
        Assert.Equal(1.5f, moved.Position.X, 0.01f);
        if (isDestroyed)
            moved.Destroy();
        // The routine must end in both cases; a move whose object is gone stops without its
        // callback instead of hanging.
        game.Await(move.Completion);
        Assert.Equal(isDestroyed ? null : new Vector3(2, 1, 1), arrived);
    }

    [Fact]
    public void Moves_can_turn_or_remove_their_object_and_be_waited_for()
    {
        using var game = new TestGame();
        Component host = new SceneObject("host").Add<CanvasGroup>();
        SceneObject turned = new("turned"), removed = new("removed");
        List<string> heard = [];
        host.StartRoutine(SimpleCoroutineCollection.SimpleMoveToPositionCoroutineWithDestroy(
            removed, Vector3.UnitX, 0.2f, () => heard.Add($"arrived at {removed.Position.X}")));
        SimpleCoroutineCollection.DelayedCall(host, 0.4f, () => heard.Add("later"));
        Routine turn = host.StartRoutine(
            SimpleCoroutineCollection.SimpleMoveToPositionCoroutineWithRotate(turned, Vector3.UnitY, 90, 0.6f));

        // Without the need to wait the routine is over at its first step, although the turn is
        // still running.
        Assert.False(SimpleCoroutineCollection.WaitForCoroutine(turn, needWait: false).MoveNext());
        // The turn takes 0.6 seconds, longer than the move of 0.2 and the call after 0.4, so both
        // have been heard when the wait ends.
        game.Await(host.StartRoutine(SimpleCoroutineCollection.WaitForCoroutine(turn, needWait: true)).Completion);

        Assert.Equal(["arrived at 1", "later"], heard);
        // The variable still refers to the removed object, so the comparison with null is true
        // only because SceneObject counts a destroyed object as null.
        Assert.Equal((Vector3.UnitY, 90, true), (turned.Position, MathF.Round(turned.Rotation), removed == null));
    }

    [Theory]
    [InlineData(VectorType.Position, 12, 0)]
    [InlineData(VectorType.LocalPosition, 1, 0)]
    [InlineData(VectorType.LossyScale, 6, 1)]
    [InlineData(VectorType.LocalScale, 3, 1)]
    [InlineData(VectorType.LocalEulerAngles, 0, 30)]
    public void A_placement_is_read_as_a_vector_of_the_world_or_of_the_parent(VectorType type, float x, float z)
    {
        using var game = new TestGame();
        var parent = new SceneObject("parent") { Position = new Vector3(10, 0, 0), LocalScale = new Vector2(2) };
        var child = new SceneObject("child", parent) { LocalPosition = Vector3.UnitX, LocalScale = new Vector2(3), LocalRotation = 30 };

        Vector3 read = SimpleTransformConverter.ToVector3(child, type);

        // The parent stands at 10 with scale 2, so the child's local 1 becomes 10 + 2 * 1 = 12 in
        // the world and its scale 2 * 3 = 6. Scales are set in two dimensions, and Z is read as 1.
        Assert.Equal((x, z), (MathF.Round(read.X, 3), MathF.Round(read.Z, 3)));
    }
}
