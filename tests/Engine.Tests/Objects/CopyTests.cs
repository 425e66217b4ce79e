/*
 * Checks that copying an object redirects references within the copied tree to the new tree and
 * keeps those that lead out of it. Part holds such references in a field, a list, a property and
 * event handlers, as each has to be treated alike.
 */
namespace Engine.Tests.Objects;

public sealed class CopyTests
{
    [Fact]
    public void A_copy_points_into_itself_and_leaves_outer_things_alone()
    {
        using var game = new TestGame();
        var outer = new SceneObject("outer");
        var original = new SceneObject("original") { LocalPosition = new Vector3(1, 2, 3) };
        var child = new SceneObject("child", original);
        int heardOutside = 0;
        Part part = original.Add<Part>(one =>
        {
            one.Inner = child;
            one.Outer = outer;
            one.Many = [child, outer];
            one.Size = 7;
        });
        // The handlers capture local variables. Ringing the copy tags the new child, so the
        // captured child was redirected as well, while the old child and the counter of this
        // method stay untouched.
        part.Rang += () => child.Tag = "rung";
        part.Rang += () => heardOutside++;

        Part copy = original.CopyAt(new Vector3(9, 9, 0)).Get<Part>()!;
        SceneObject newChild = copy.Object.Children[0];
        copy.Ring();

        Assert.Same(newChild, copy.Inner);
        Assert.Same(outer, copy.Outer);
        Assert.Equal([newChild, outer], copy.Many);
        Assert.Equal(7, copy.Size);
        Assert.Equal(7, copy.SizeWhenCreated);
        Assert.Equal(new Vector3(9, 9, 0), copy.Object.Position);
        Assert.Equal(("rung", "", 0), (newChild.Tag, child.Tag, heardOutside));
    }

    private sealed class Part : Component
    {
        public SceneObject? Inner;
        public List<SceneObject> Many = [];

        public event Action? Rang;

        public SceneObject? Outer { get; set; }

        public int Size { get; set; }

        public int SizeWhenCreated { get; private set; }

        public void Ring() => Rang?.Invoke();

        /// <summary>
        /// Keeps what Size was at creation, which proves that copied values are in place before
        /// OnCreated runs.
        /// </summary>
        protected internal override void OnCreated() => SizeWhenCreated = Size;
    }
}
