/*
 * Animates the draw bottle with two independent routines. The roll moves the die icon inside its
 * box, while the jump moves the whole bottle and turns the box, so both can run at once without
 * writing to the same transform. Each new roll or jump first stops the one of its own kind.
 */
using System.Collections;

namespace Game;

/// <summary>The bottle from which marks are drawn: its die tumbles at each draw, and it hops when its marks change.</summary>
public sealed class MarkBottleDrawAnimator : Component
{
    public const string ButtonName = "DrawPileButton";

    private const int Faces = 6;
    private const int RestingFace = 5;
    private const int Tumbles = 7;
    private const float RollSeconds = 0.65f;
    private const float RollHeight = 46;
    private const float RefreshBottleRollJumpDuration = 0.36f;
    private const float RefreshBottleJumpHeight = 18;
    private const float JumpTurn = 240;

    public Image resultIcon = null!;

    private Routine? roll;
    private Routine? jump;

    public static MarkBottleDrawAnimator AddTo(SceneObject page) =>
        page.Piece("fight/bottle", ButtonName).Object.Add<MarkBottleDrawAnimator>(bottle =>
            bottle.resultIcon = bottle.Object.Box("Content", Zone.Around(95, 211, 80, 80))
                .Picture("Icon", Zone.Whole, FaceOf(RestingFace)));

    public void PlayRandomResult() => PlayResult(Chance.Looks.Range(1, Faces + 1));

    /// <summary>A value that no die has brings back the resting face.</summary>
    public void PlayResult(int pointValue)
    {
        // The old roll must end first, or two would set the face in turn. While the component is
        // not running, no roll starts and the face stays.
        roll?.Stop();
        if (IsRunning)
            roll = StartRoutine(Roll(pointValue is >= 1 and <= Faces ? pointValue : RestingFace));
    }

    public void StopAndResetToDefault()
    {
        roll?.Stop();
        resultIcon.Sprite = Sprites.Get(FaceOf(RestingFace));
    }

    public Task PlayDrawBottleRollJumpAsync()
    {
        // Jump takes the current position as its rest, so the previous hop is stopped before the
        // new one reads it. The task ends with the hop.
        jump?.Stop();
        return (jump = StartRoutine(Jump())).Completion;
    }

    protected override void OnDisabled() => StopAndResetToDefault();

    private static string FaceOf(int points) => $"fight/die/{points}";

    private IEnumerator Roll(int result)
    {
        try
        {
            yield return Glide.Over(RollSeconds, t =>
            {
                // Counts down from 7 to 0, quickly at first; the face settles after about 62% of
                // the time. For a result of 3 the roll starts on face 4, and with none left (3 -
                // 1) % 6 + 1 gives 3.
                int tumblesLeft = (int)(Tumbles * (1 - Ease.OutQuad(t)));
                resultIcon.Sprite = Sprites.Get(FaceOf((result - 1 + tumblesLeft) % Faces + 1));
                // Two hops that shrink, about 34 high at a quarter of the time and 11 at three
                // quarters. Two full turns end upright, so the final reset causes no jerk.
                Pose(RollHeight * (1 - t) * MathF.Abs(MathF.Sin(MathF.Tau * t)), 720 * Ease.OutCubic(t));
            });
        }
        finally
        {
            Pose(0, 0);
        }

        void Pose(float height, float turn)
        {
            resultIcon.Rect.AnchoredPosition = new Vector2(0, height);
            resultIcon.Object.LocalRotation = turn;
        }
    }

    private IEnumerator Jump()
    {
        Vector2 rest = Object.Rect!.AnchoredPosition;
        float turn = Chance.Looks.Value() < 0.5f ? JumpTurn : -JumpTurn;
        try
        {
            yield return Glide.Over(RefreshBottleRollJumpDuration, t =>
                Pose(MathF.Sin(MathF.PI * t) * RefreshBottleJumpHeight, Ease.SmoothStep(t) * turn));
        }
        finally
        {
            // In a finally block, so that a hop that is cut short and disposed also returns the
            // bottle to its rest.
            Pose(0, 0);
        }

        void Pose(float height, float spin) =>
            (Object.Rect!.AnchoredPosition, resultIcon.Object.Parent!.LocalRotation) = (rest + new Vector2(0, height), spin);
    }
}
