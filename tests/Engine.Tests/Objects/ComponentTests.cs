/*
 * Pins down the life cycle of components and scene objects: which calls they get, in what order,
 * and what remains usable after destruction. Recorder writes each call it receives into a list,
 * which tests compare as one string, and several recorders can share a list to show their common
 * order. Failing throws in each step to show that the others go on. Destroyed objects compare
 * equal to null at once, although the C# reference still exists.
 */
namespace Engine.Tests.Objects;

public sealed class ComponentTests
{
    [Fact]
    public void Steps_come_in_order_and_pairs()
    {
        using var game = new TestGame();
        var calls = new List<string>();
        var parent = new SceneObject("parent");
        // The list is handed over in the callback because that runs before OnCreated; set
        // afterwards, it would miss the first two calls.
        Recorder recorder = parent.Add<Recorder>(one => one.Calls = calls);
        game.Step();
        recorder.Enabled = false;
        // The recorder is already disabled, so this adds no second "disabled". Enabling it under
        // an inactive parent is silent too, until the parent becomes active.
        parent.Active = false;
        recorder.Enabled = true;
        parent.Active = true;
        game.Step();
        parent.Destroy();
        Assert.True(recorder == null);
        game.Step();
        Assert.Equal("created enabled start step late disabled enabled step late disabled destroyed", string.Join(' ', calls));
    }

    /// <summary>
    /// The object is born from a tween within the frame, too late for that frame's step: it gets
    /// start and late at first, and its first step in the next frame.
    /// </summary>
    [Fact]
    public void One_that_comes_in_the_middle_of_a_frame_starts_before_its_late_step()
    {
        using var game = new TestGame();
        var calls = new List<string>();
        Tween.After(0, () => new SceneObject("newcomer").Add<Recorder>(one => one.Calls = calls));
        game.Step(2);
        Assert.Equal("created enabled start late step late", string.Join(' ', calls));
    }

    [Fact]
    public void Destructions_that_overlap_reach_everybody_once()
    {
        using var game = new TestGame();
        Recorder[] all = [.. Enumerable.Range(0, 4).Select(_ => new SceneObject().Add<Recorder>())];
        // Destroying the second now destroys the first from within, though the first has its own
        // request pending. The fourth is likewise destroyed at once after a pending request. Each
        // must still hear "destroyed" a single time.
        all[1].WhenDestroyed = all[0].DestroyNow;
        Array.ForEach(all, one => one.Destroy());
        all[3].Object.DestroyNow();
        game.Step();
        Assert.All(all, one => Assert.Equal("created enabled disabled destroyed", string.Join(' ', one.Calls)));
    }

    [Fact]
    public void Parts_of_a_template_are_created_together_with_their_values()
    {
        using var game = new TestGame();
        var calls = new List<string>();
        Templates.Create("pair", root =>
        {
            var child = new SceneObject("child", root);
            // Setting the list after Add is enough here, since no call is made until the whole
            // template is built. All parts are then created before the first is enabled.
            child.Add<Recorder>().Calls = calls;
            root.Add<Recorder>().Calls = calls;
            Assert.Empty(calls);
        });
        Assert.Equal(["created", "created", "enabled", "enabled"], calls);
    }

    [Fact]
    public void A_destroyed_object_is_missing_from_the_call_on()
    {
        using var game = new TestGame();
        var parent = new SceneObject("parent");
        var child = new SceneObject("child", parent);
        Recorder recorder = child.Add<Recorder>();
        child.Destroy();
        Assert.Empty(parent.Children);
        Assert.Null(parent.GetInChildren<Recorder>(includeInactive: true));
        // A destroyed object still accepts changes without throwing, but SetParent must not bring
        // it back among the children.
        child.Active = false;
        child.LocalPosition = new Vector3(1, 2, 3);
        child.SetParent(parent);
        Assert.Empty(parent.Children);
        Assert.True(child == null && recorder == null);
    }

    [Fact]
    public void A_failing_step_is_logged_and_stops_nobody()
    {
        using var game = new TestGame { ExpectsErrors = true };
        var calls = new List<string>();
        var parent = new SceneObject("parent");
        parent.Add<Failing>();
        parent.Add<Recorder>(one => one.Calls = calls);
        game.Step(2);
        Assert.Equal(2, calls.Count(call => call == "step"));
        // The message of the exception does not contain "Failing", so the log itself has to name
        // the culprit.
        Assert.Contains(game.Lines, line => line.Level == LogLevel.Error && line.Text.Contains("Failing"));
    }

    [Fact]
    public void Moving_under_a_turned_and_scaled_parent_keeps_the_place()
    {
        using var game = new TestGame();
        var parent =
            new SceneObject("parent") { LocalPosition = new Vector3(3, -2, 1), LocalRotation = 30, LocalScale = new Vector2(2, 2) };
        var child = new SceneObject("child") { LocalPosition = new Vector3(5, 4, 2), LocalRotation = 10 };
        // Setting the parent keeps the world place by recomputing the local values; the local
        // rotation, for instance, becomes 10 - 30 = -20.
        child.Parent = parent;
        Assert.Equal(5, child.Position.X, 1e-4f);
        Assert.Equal(4, child.Position.Y, 1e-4f);
        Assert.Equal(2, child.Position.Z, 1e-4f);
        Assert.Equal(10, child.Rotation, 1e-4f);
        // The parent has no parent itself, so its own turn and scale do not affect this shift, and
        // the child moves by exactly 1.
        parent.LocalPosition += new Vector3(1, 0, 0);
        Assert.Equal(6, child.Position.X, 1e-4f);
    }

    private sealed class Recorder : Component
    {
        public List<string> Calls = [];
        public Action? WhenDestroyed;

        protected internal override void OnCreated() => Calls.Add("created");

        protected internal override void OnEnabled() => Calls.Add("enabled");

        protected internal override void OnStart() => Calls.Add("start");

        protected internal override void OnStep() => Calls.Add("step");

        protected internal override void OnLateStep() => Calls.Add("late");

        protected internal override void OnDisabled() => Calls.Add("disabled");

        protected internal override void OnDestroyed()
        {
            Calls.Add("destroyed");
            // Invoked after the entry is written, so that destroying others from here cannot come
            // before it in a shared list.
            WhenDestroyed?.Invoke();
        }
    }

    private sealed class Failing : Component
    {
        protected internal override void OnStep() => throw new InvalidOperationException("on purpose");
    }
}
