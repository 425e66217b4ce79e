/*
 * Checks that UITransitionManager makes its change only under full cover. Each GoOn starts a
 * transition, looks at the screen halfway through the covering, then waits for the end and checks
 * the new text.
 */
namespace Game;

/// <summary>The fade and the wipe, each around a change that nobody sees happen.</summary>
public sealed class TransitionsScene : ScreenScene
{
    private Label room = null!;
    private Task transition = Task.CompletedTask;

    protected override void Build()
    {
        Step("stand in a room", () =>
        {
            ShowDesk();
            room = Page.Glass("Room", (150, 700, 900, 1200)).Label("Name", Zone.Whole, Lettering.Result, "幽影林");
        });
        GoOn(UITransitionType.Fade, "熔心谷", halfCovered: 0.17f);
        GoOn(UITransitionType.Shader_DiagonalWipe, "瘴雾泽", halfCovered: 0.3f);
    }

    private void GoOn(UITransitionType type, string next, float halfCovered)
    {
        // The lambda is typed void, so the task goes into the field instead of to Step, and the
        // halfway picture can be taken while it runs.
        Step($"go on by {type}", void () =>
            transition = UITransitionManager.Instance.SwitchInSceneAsync(type, () => Task.FromResult(room.Text = next), 0.1f));
        // About half the covering time set in the manager: 0.17 of 0.35 seconds for the fade, 0.3
        // of 0.6 for the wipe.
        Pause(halfCovered);
        Picture(type.ToString());
        Check("nothing has changed yet", () => room.Text != next);
        Step("wait for its end", () => transition);
        Check("the next room is seen", () => room.Text == next && !UITransitionManager.Instance.IsTransitioning);
    }
}
