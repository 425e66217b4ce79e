/*
 * Shows one spoken line: SetMessage fits the slip to its text, MoveTo places it and turns its
 * tail, and PlayIntro and PlayOutro reveal and fade it. MoveTo reads the height that SetMessage
 * sets, so the text comes first. Intro and outro are tweens under the same owner, and each ends
 * the other before it starts.
 */
namespace Game;

/// <summary>A line on a slip of parchment that unrolls from its tail.</summary>
public sealed class EnemySpeechBubbleCtrl : Component
{
    public const float FixedWidth = 600;

    private const float LeastHeight = 150;
    private const float TextMargin = 36;
    private const float ShortestIntro = 0.1f;

    /// <summary>The shader draws the tail into this share of the height.</summary>
    private const float TailShare = 0.17f;

    /// <summary>Moves the corners by two pixels.</summary>
    private const float WobbleDegrees = 0.38f;
    private const float WobbleSpeed = 5;

    public Image bubbleImage = null!;
    public Label messageText = null!;
    public CanvasGroup canvasGroup = null!;
    public float fadeOutDuration = 0.3f;

    public static Template Template { get; } = new(nameof(PoolTag.EnemySpeechBubble), Build);

    /// <summary>In pixels of the screen.</summary>
    public Vector2 ScreenSize => Object.Rect!.ScreenRect().Size;

    public void SetMessage(string text)
    {
        messageText.Text = text;
        float sheet = messageText.PreferredSize(FixedWidth - 2 * TextMargin).Y + 2 * TextMargin;
        // The sheet gets the 83 percent that the tail leaves free: text 94 high makes a sheet of
        // 166 and a slip of 200. Short lines stop at LeastHeight.
        Object.Rect!.Size = new Vector2(FixedWidth, MathF.Max(LeastHeight, sheet / (1 - TailShare)));
    }

    public void MoveTo(BubblePlacement place)
    {
        if (Camera.Main is { } camera)
            Object.Position2 = camera.ScreenToWorld(place.ScreenRect.Center);
        bubbleImage.Overrides.Set("_TailFlip", place.IsBelowSpeaker ? 1 : 0);
        bubbleImage.Overrides.Set("_TailCenterX", place.TailCenterX);
        float tail = TailShare * Object.Rect!.Height;
        // Half the tail's height centres the text on the sheet: at a height of 200 the tail takes
        // 34 and the text moves by 17.
        messageText.Rect.AnchoredPosition = new Vector2(0, (place.IsBelowSpeaker ? -tail : tail) / 2);
    }

    public void PlayIntro(float duration)
    {
        Tween.KillAll(this);
        // Hides the slip at once, so a bubble used before does not show its old state until the
        // tween steps.
        Reveal(0);
        Tween.Run(MathF.Max(duration, ShortestIntro), Reveal).WithEase(Ease.Linear).Unscaled().For(this).BoundTo(this);
    }

    public void PlayOutro(Action onComplete)
    {
        Tween.KillAll(this);
        // Starts from the present alpha, so an outro that cuts an intro short does not jump to
        // full.
        Tween.Value(canvasGroup.Alpha, 0, fadeOutDuration, alpha => canvasGroup.Alpha = alpha)
            .WithEase(Ease.Linear).Unscaled().For(this).BoundTo(this).OnComplete(onComplete);
    }

    /// <summary>
    /// Only the paper sways, about once in 1.26 seconds; the text is its sibling and stays still.
    /// </summary>
    protected override void OnStep() => bubbleImage.Object.LocalRotation = WobbleDegrees * MathF.Sin(WobbleSpeed * Time.UnscaledNow);

    private void Reveal(float share)
    {
        bubbleImage.Overrides.Set("_Reveal", share);
        canvasGroup.Alpha = share;
    }

    private static void Build(SceneObject root) => root.Add<EnemySpeechBubbleCtrl>(bubble =>
    {
        root.GetOrAdd<RectNode>().Size = new Vector2(FixedWidth, LeastHeight);
        bubble.canvasGroup = root.Add<CanvasGroup>();
        bubble.bubbleImage = root.Box("Paper", Zone.Whole).Add<Image>(paper =>
        {
            paper.Material = Assets.Get<Material>("M_SpeechBubble");
            paper.RaycastTarget = false;
        });
        bubble.messageText = root.Label("Text", Zone.Inset(TextMargin, 0, TextMargin, 0), Lettering.Story.Centered);
    });
}
