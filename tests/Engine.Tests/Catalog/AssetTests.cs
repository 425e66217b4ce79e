/*
 * Checks how assets are loaded, shared, released and reported when they fail. Each test calls
 * Start first, because the static Assets calls work on the running game. The source built there
 * holds one quick, one slow and one broken asset under the label "letters", and the list of
 * unloaded things shows when "a" is let go.
 */
namespace Engine.Tests.Catalog;

public sealed class AssetTests
{
    private readonly List<string> unloaded = [];

    private TestGame Start() => new(new AppOptions
    {
        Assets =
        [
            AssetSource.Of<string>(() =>
            [
                Asset.Of("a", () => "A", "letters") with { Unload = thing => unloaded.Add((string)thing) },
                Asset.Of("slow", () => "S", "letters") with { IsSlow = true },
                Asset.Of<string>("broken", () => throw new IOException("gone"), "letters"),
            ]),
        ],
    });

    [Fact]
    public void Loads_of_one_thing_share_a_handle_until_the_last_release()
    {
        using TestGame game = Start();
        AssetHandle<string> first = Assets.Load<string>("a");

        Assert.Same(first, Assets.Load<string>("a"));
        first.Release();
        Assert.Empty(unloaded);
        // Two loads need two releases, and the second may be made by the thing itself instead of
        // its handle. After it the handle is invalid, and a new load gets another Id.
        Assets.Release(first.Result!);

        Assert.Equal(["A"], unloaded);
        Assert.False(first.IsValid);
        Assert.NotEqual(first.Id, Assets.Load<string>("a").Id);
    }

    [Fact]
    public void A_label_can_be_waited_for_without_a_frame_and_leaves_out_what_fails()
    {
        using TestGame game = Start();
        game.ExpectsErrors = true;
        // This task never completes, so the handle cannot become done by itself; Wait has to bring
        // "S" nonetheless.
        Assets.Delay("slow", new TaskCompletionSource().Task);
        AssetHandle<IReadOnlyList<string>> letters = Assets.LoadAll<string>("letters");

        Assert.False(letters.IsDone);
        Assert.Equal(["A", "S"], letters.Wait());
        Assert.Contains("\"broken\" could not be made", Assert.Single(game.Errors));
    }

    [Fact]
    public void What_is_missing_is_an_error_and_a_placeholder()
    {
        using TestGame game = Start();
        game.ExpectsErrors = true;
        Assets.TakeOut("a");
        Assets.Put("b", "B");

        Assert.Null(Assets.Get<string>("a"));
        Assert.Equal("B", Assets.Get<string>("b"));
        Assert.Equal("Missing", Assets.Picture("b").Name);
        // One error is for "a", which was taken out, the other for "b", which exists but is a
        // string and no picture.
        Assert.Equal(2, game.Errors.Count());
    }

    [Fact]
    public void Releasing_an_instance_destroys_it()
    {
        using TestGame game = Start();
        Assets.Put("box", new Template("box", _ => { }));
        AssetHandle<SceneObject> box = Assets.Instantiate("box");

        Assert.True(box.Result != null);
        box.Release();
        Assert.True(box.Result == null);
    }
}
