/*
 * Plays the small effects on one page and checks how they end. Build adds the
 * SimpleUIEffectCollection that runs the routines, then lists three groups of steps: marks that
 * move, masks that wipe off four pictures, and an overlay that fades to black and back. Pictures
 * are taken half way through the 0.6-second motions, and Until steps poll for the final state. The
 * host field has to be set before a step calls Play.
 */
using System.Collections;

namespace Game;

/// <summary>The plain motions: growing, lifting, trembling, a drifting text, the four wipes and the fade to black.</summary>
public sealed class SmallMotionsScene : ScreenScene
{
    private const float Seconds = 0.6f;

    private static readonly Template gain = new("Gain", root => root.Label("Text", (0, 0, 200, 72), Lettering.Number));

    private readonly List<RectMask> masks = [];
    private SimpleUIEffectCollection host = null!;

    protected override void Build()
    {
        ShowDesk();
        host = Page.Add<SimpleUIEffectCollection>();
        MoveMarks();
        WipeLands();
        FadeToBlack();
    }

    private static SceneObject Mark(int place, string address) =>
        Page.Picture("Mark", Zone.Around(210 + 260 * place, 700, 154, 154), address).Object;

    private void MoveMarks()
    {
        SceneObject growing = Mark(0, "mark/Yellow/3");
        // The CanvasGroup gives FadeAndLiftAnimationAsync something to fade, as it changes only a
        // SpriteRenderer or a group.
        SceneObject lifted = Mark(1, "mark/Red/12").Add<CanvasGroup>().Object;
        SceneObject trembling = Mark(2, "mark/Blue/6");
        SceneObject paying = Mark(3, "mark/Yellow/9");
        Vector3 rest = trembling.LocalPosition;
        // The tremble reports its current displacement into this variable, and StopContinuous
        // needs the last one to put the mark back.
        Vector2 offset = Vector2.Zero;
        // Assigned when the first step runs; declared out here so that the calming step can stop
        // the same routine.
        Routine tremble = null!;

        Step("set the marks moving", () =>
        {
            Play(SimpleUIEffectCollection.SimpleChangeScale(growing, 1.5f, Seconds));
            // This one is a task, not a routine, so it is started without the host and not
            // awaited.
            SimpleUIEffectCollection.FadeAndLiftAnimationAsync(lifted, Seconds, liftDistance: 2).Forget();
            tremble = Play(UITrembleEffect.TrembleContinuous(trembling, now => offset = now, intensity: 8, speed: 40));
            PressFeedback.Punch(paying);
            SceneObject text = SimpleUIEffectCollection.CreatePopupAtUIPosition(gain, paying, "+9", Palette.Gain)!;
            text.GetInChildren<Label>()!.Rect.AnchoredPosition = Vector2.Zero;
            Play(SimpleUIEffectCollection.PlayPopupAnimation(text, new Vector3(0, 280, 0), Seconds, fadeStartTime: 0.6f));
        });
        Pause(Seconds / 2);
        Picture("marks in motion");
        // Depends on a destroyed object comparing equal to null; the text was the only child given
        // to the paying mark.
        Until("what was lifted and the text are gone", () => lifted == null && paying.Children.Count == 0, seconds: Seconds);
        Check("the third still trembles", () => trembling.LocalPosition != rest);
        Step("calm it", () =>
        {
            // The routine is stopped first, so that offset no longer changes when it is handed
            // over.
            tremble.Stop();
            UITrembleEffect.StopContinuous(trembling, offset);
        });
        // A small tolerance instead of equality, since adding and removing offsets in floats can
        // leave a rounding error.
        Check("it lies where it lay", () => Vector3.Distance(trembling.LocalPosition, rest) < 0.01f);
        Check("the first has grown", () => growing.LocalScale == new Vector2(1.5f) && paying.LocalScale == Vector2.One);
    }

    private void WipeLands()
    {
        Step("uncover four lands, each from another side", () =>
        {
            foreach ((int index, string land) in new[] { "Shadow", "Lava", "Poison", "Spider" }.Index())
            {
                // A grid of two by two: index 3, Spider, lands at x = 620 and y = 1565.
                SceneObject window = Page.Box(land, (130 + 490 * (index % 2), 1000 + 565 * (index / 2), 450, 525));
                masks.Add(window.Add<RectMask>());
                window.Picture("Land", Zone.Whole, $"land/{land}");
                // Up + index counts on the enum's order, Up to Right as 1 to 4, so index 2 wipes
                // Left. The start of 525 is the window's height and more than its width of 450, so
                // it hides the picture whichever edge moves.
                Play(SimpleUIEffectCollection.SimpleRectMask2DFadeOneDirection(
                    masks[index], 525, 0, new Vector2(40), RectMaskDirection.Up + index, Seconds));
            }
        });
        Pause(Seconds / 2);
        Picture("half uncovered");
        Until("no mask is left on", () => masks.TrueForAll(mask => !mask.Enabled), seconds: Seconds);
    }

    private void FadeToBlack()
    {
        // Starts clear, so the overlay shows nothing before the first fade.
        Image night = GlobalUIManager.Instance.CanvasOverlay!.Parent!.Layer("Night").Add<Image>(image => image.Color = Color.Clear);
        bool isOver = false;

        // The way back is started by the first fade's callback, so the two never write the colour
        // at the same time.
        Step("fade to black and back", () =>
            host.SimpleFadeIn(night, Seconds, () => host.SimpleFadeOut(night, Seconds, () => isOver = true)));
        Pause(Seconds / 2);
        Picture("dusk");
        Until("it is light again", () => isOver && night.Color == Color.Clear, seconds: 2 * Seconds);
        // Black is held for 0.2 seconds, which gives the next step time to see it.
        Step("blink", () => host.SimpleFadeInAndOut(night, 0.1f, waitTime: 0.2f));
        Until("it is dark", () => night.Color == Color.Black, seconds: 1);
        Until("and light", () => night.Color == Color.Clear, seconds: 1);
    }

    private Routine Play(IEnumerator motion) => host.StartRoutine(motion);
}
