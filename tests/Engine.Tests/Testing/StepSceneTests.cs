/*
 * Plays step scenes in a headless game, both those of the engine's assembly and small ones
 * declared here for waiting and failing. TestHost does part of the checking: Play rejects blank
 * pictures, and Dispose fails a test whose log holds errors it did not expect.
 */
using Engine.Testing;

namespace Engine.Tests.Testing;

public sealed class StepSceneTests
{
    /// <summary>
    /// Collected from the engine's assembly, so a new scene there is tested without being listed.
    /// </summary>
    public static TheoryData<string> Names => new(StepScenes.NamesIn(typeof(App).Assembly));

    [Theory]
    [MemberData(nameof(Names))]
    public void Plays_to_its_end(string name)
    {
        using var game = new TestGame(width: TestHost.SmallWidth, height: TestHost.SmallHeight);
        game.Play(StepScenes.Create(name)!);
    }

    [Fact]
    public void Steps_wait_for_taps_and_conditions()
    {
        using var game = new TestGame(width: TestHost.SmallWidth, height: TestHost.SmallHeight);
        var scene = new DoorScene();
        game.Play(scene);
        Assert.Equal("knocked opened", string.Join(' ', scene.Seen));
    }

    [Fact]
    public void Taps_in_a_row_catch_up_with_a_press_that_was_taken_away()
    {
        using var game = new TestGame();
        // The hold is withdrawn after one step, long before its second is over. The taps queued
        // after it must still leave the pointer released.
        game.Finger.Hold(Vector2.One, seconds: 1);
        game.Step();
        game.Finger.Withdraw();
        game.Finger.Tap(Vector2.One);
        game.Finger.Tap(Vector2.One);
        game.Until(() => !game.Finger.IsBusy);
        Assert.False(game.App.Pointer.IsDown);
    }

    [Theory]
    [InlineData(typeof(LockedDoorScene), "a tap on \"Key\" was not possible")]
    [InlineData(typeof(MissingDoorScene), "It does not hold")]
    public void A_step_that_cannot_end_is_an_error(Type type, string reason)
    {
        // Without ExpectsErrors, disposing the game would fail the test for the very error it
        // looks for.
        using var game = new TestGame { ExpectsErrors = true };
        // The empty callback replaces the check for blank pictures.
        game.Play((StepScene)Activator.CreateInstance(type)!, _ => { });
        Assert.Contains(reason, Assert.Single(game.Errors));
    }

    private sealed class DoorScene : StepScene
    {
        public readonly List<string> Seen = [];
        private bool isOpen;

        protected override void Build()
        {
            Step("knock", () => Seen.Add("knocked"));
            Step("open it", async () =>
            {
                // The door opens half a second late, so the steps after it depend on Until to
                // wait.
                await Time.After(500);
                isOpen = true;
            });
            Until("it is open", () => isOpen);
            Step("go through", () => Seen.Add("opened"));
            Check("it stays open", () => isOpen);
        }
    }

    private sealed class LockedDoorScene : StepScene
    {
        protected override void Build() => Step("use a key that is not there", () => Tap("Key"));
    }

    private sealed class MissingDoorScene : StepScene
    {
        protected override void Build()
        {
            Check("there is a door", () => false);
            // If a failed check did not end the scene, this would run and disturb the single error
            // expected.
            Step("never reached", () => throw new InvalidOperationException());
        }
    }
}
