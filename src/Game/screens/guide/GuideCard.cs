/*
 * Builds the guide's card and fits it to each line it shows. AddTo makes the nodes once, and Place
 * then runs for each line: it brings the safe area and the focus into the parent's space, measures
 * the text, lets GuideCardPlacement choose the spot and applies it. Place only measures the
 * content it is given and does not write it into the label.
 */
namespace Narrative.Guide;

/// <summary>The card from which the maze's voice teaches. It is as high as its text and avoids what it speaks of.</summary>
public sealed class GuideCard : Component
{
    /// <summary>Who teaches, comforts and greets the player.</summary>
    public const string Speaker = "神秘声音";

    private const float MinWidth = 280;
    private const float MinHeight = 120;
    private const float MinTextWidth = 120;
    private const float SafeInset = 8;
    private const float SmallestSafeSide = 32;

    public float sideInset = 36;
    public float verticalGap = 24;
    public float heightBoost = 24;
    public float maxHeightRatio = 0.6f;
    public Label text = null!;

    /// <summary>Shown while a tap anywhere goes on.</summary>
    public SceneObject nextMark = null!;

    /// <summary>
    /// The box given here is only a start, since Place overwrites size and position. RiseIn sits on
    /// the face, a child of the root, so the entrance and the placing act on different nodes.
    /// </summary>
    public static GuideCard AddTo(SceneObject page)
    {
        SceneObject root = page.Box(nameof(GuideCard), (44, 1000, 1112, 250));
        SceneObject face = root.Layer("Face");
        face.Add<RiseIn>(rise =>
        {
            rise.distance = 24;
            rise.seconds = 0.18f;
        });
        face.Trim("Glass", Zone.Whole, "guide/card");
        face.Picture("Eye", Zone.Around(146, 104, 236, 236), "guide/eye");
        face.Label("Name", (296, 38, 600, 50), Lettering.Name.At(36).In("#CBA6FF"), Speaker);
        return root.Add<GuideCard>(card =>
        {
            card.text = face.Label("GuideText", Zone.Inset(296, 98, 34, 68), Lettering.Label.At(46).FromTop);
            card.nextMark = NextMark.AddTo(face, new Vector2(-66, 42), isOnParchment: false);
        });
    }

    /// <param name="margin">Between the card and the focus; the usual gap when it is 0 or less.</param>
    public void Place(GuideFocusInfo focus, string content, GuideTextPlacement placement, float margin)
    {
        RuntimeMemoryProbe.Log($"Narrative.PositionGuideText start target={focus.targetId}");
        // Both rectangles go into the parent's space first, because the size, the gap and the
        // final LocalPosition are all reckoned there.
        Rect safe = ToLocal(SafeArea());
        Rect spoken = ToLocal(focus.screenRect);
        Vector2 size = SizeFor(content, safe);
        RuntimeMemoryProbe.Log($"Narrative.PositionGuideText after CalculatePanelSize target={focus.targetId} size={size}");
        Rect place = GuideCardPlacement.Place(placement, spoken, size, safe, margin > 0 ? margin : verticalGap);
        Apply(place);
        RuntimeMemoryProbe.Log($"Narrative.PositionGuideText after ApplyLayout target={focus.targetId}");
        RuntimeMemoryProbe.LogNextFrames(this, $"Narrative.PositionGuideText target={focus.targetId}", 5);
        if (placement == GuideTextPlacement.Center)
            return;
        // The side is read off the final rectangle, as Auto leaves the choice to the scores. It
        // serves only the log.
        GuideTextPlacement side = place.Center.Y > spoken.Center.Y ? GuideTextPlacement.Top : GuideTextPlacement.Bottom;
        Log.Info($"[NarrativeDetailPanel] 引导文字定位: target={focus.targetId}, placement={side}, focus={spoken}, textRect={place}, "
            + $"valid={focus.valid}");
    }

    /// <summary>
    /// In pixels of the screen. An empty overlap with the viewport gives way to the whole viewport.
    /// The margin is cut so that it never takes a side below 32: a side of 40 has (40 - 32) / 2 = 4
    /// to spare, so it loses 4 at each end even if the scaled inset is 8.
    /// </summary>
    private Rect SafeArea()
    {
        Rect area = App.Current.Screen.SafeArea.Intersect(GameScreen.ViewportPixels);
        if (area.Width <= 0 || area.Height <= 0)
            area = GameScreen.ViewportPixels;
        Vector2 spare = Vector2.Max(Vector2.Zero, (area.Size - new Vector2(SmallestSafeSide)) / 2);
        Vector2 margin = Vector2.Min(new Vector2(SafeInset * Object.CanvasScale()), spare);
        return Rect.FromMinMax(area.Min + margin, area.Max - margin);
    }

    private Rect ToLocal(Rect onScreen) =>
        Rect.FromMinMax(Object.Parent!.FromScreen(onScreen.Min), Object.Parent!.FromScreen(onScreen.Max));

    /// <summary>
    /// The text's height depends on its width, so the width comes first. With the default fields
    /// the least height is 120 + 24 = 144; a safe height of 1000 allows 600, while one of 200 would
    /// allow only 120 and is raised to 144, which keeps the clamp's bounds in order.
    /// </summary>
    private Vector2 SizeFor(string content, Rect safe)
    {
        // What the label's insets take from the card, both sides summed; it is taken off the width
        // and added back to the height.
        Vector2 frame = text.Rect.OffsetMin - text.Rect.OffsetMax;
        float width = MathF.Max(MinWidth, safe.Width - 2 * MathF.Max(0, sideInset));
        float textHeight = text.PreferredSize(content == "" ? " " : content, MathF.Max(MinTextWidth, width - frame.X)).Y;
        float boost = MathF.Max(0, heightBoost);
        float least = MinHeight + boost;
        float most = MathF.Max(least, safe.Height * Math.Clamp(maxHeightRatio, 0.35f, 0.85f));
        return new Vector2(width, Math.Clamp(textHeight + frame.Y + boost, least, most));
    }

    /// <summary>
    /// Anchors and pivot go to the middle first, so that Size is the full size and LocalPosition
    /// the card's centre. The depth is kept.
    /// </summary>
    private void Apply(Rect place)
    {
        RectNode rect = Object.Rect!;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0.5f);
        rect.Size = place.Size;
        Object.LocalPosition = new Vector3(place.Center, Object.LocalPosition.Z);
        Layout.Rebuild(rect);
    }
}
