/*
 * Builds one foldable chapter, a header strip above a clipped body. The inner column is laid out
 * at its full height even when folded, and folding only animates the preferred height of the body
 * around it, between 0 and NaturalHeight. A tap is handed to the owner, which decides what folds
 * and calls AnimateTo, or SetOpen for no animation. Once a tween is over, OnLateStep keeps an open
 * body as high as its content. The acquired pictures are released when the group is destroyed.
 */
namespace Game;

/// <summary>A chapter of the rule book: a heading that folds its entries out and in.</summary>
public sealed class CodexGroupView : Component
{
    public const float SubHeaderHeight = 112;

    private const float PictureHeight = 240;
    private const float ExpandDuration = 0.25f;
    private const float CollapseDuration = 0.22f;
    private const float ClosedArrowAngle = 90;

    // Set any closer, the bold signs touch.
    public static readonly Lettering BodyLettering = Lettering.Name.At(35).In(new Color(0.82f, 0.85f, 0.88f)).FromTop
        .With(style => style with { LineHeight = 58, LineSpacing = -15, CharacterSpacing = -2 });

    private static readonly Lettering HeaderLettering = Lettering.Name.At(40).In(new Color(1, 0.82f, 0.45f));
    private static readonly Lettering TitleLettering = Lettering.Name.At(38).In(new Color(0.44f, 0.9f, 0.83f)).FromTop;
    private static readonly Color EntryDivider = Color.White.WithAlpha(0.08f);
    private static readonly Color BodyPlate = new(0, 0, 0, 0.42f);

    public Button header = null!;
    public Image headerOpenBg = null!;
    public SceneObject arrow = null!;
    public LayoutElement body = null!;
    public RectNode inner = null!;

    private readonly AcquiredIconSet pictures = new();
    private Tween? folding;

    public string Key { get; private set; } = "";

    public bool IsOpen { get; private set; }

    /// <summary>Of its entries, whether they are shown or not.</summary>
    public float NaturalHeight => MathF.Max(0, inner.Height);

    public static CodexGroupView AddTo(SceneObject list, string key, List<StaticCodexEntryDO> rows, Action<CodexGroupView> tapped)
    {
        SceneObject root = list.Layer($"Group_{key}");
        root.Stacked(spacing: 0);
        return root.Add<CodexGroupView>(group =>
        {
            group.Key = key;
            group.AddHeader(rows.Count, () => tapped(group));
            group.AddBody(rows);
        });
    }

    /// <summary>At once.</summary>
    public void SetOpen(bool open)
    {
        AnimateTo(open);
        // Jumps the sequence just made to its end, so height, arrow and header background get
        // their final values by the same path as in an animated fold.
        folding!.Complete();
    }

    public void AnimateTo(bool open)
    {
        // The body stays at the height it had reached, and the new tween starts from there, so a
        // fold reversed halfway doesn't jump.
        folding?.Kill();
        IsOpen = open;
        // Brings the inner height up to date, since the tween reads NaturalHeight from its first
        // frame on.
        Layout.Rebuild(inner);
        float seconds = open ? ExpandDuration : CollapseDuration;
        EaseFunction ease = open ? Ease.OutCubic : Ease.InCubic;
        float from = body.PreferredHeight;
        // The end is read anew in each frame: a picture that arrives meanwhile makes the body higher.
        folding = new Sequence()
            .Join(Tween.Run(seconds, t => body.PreferredHeight = float.Lerp(from, open ? NaturalHeight : 0, t)).WithEase(ease))
            .Join(arrow.TurnTo(open ? 0 : ClosedArrowAngle, seconds).WithEase(ease))
            .Join(headerOpenBg.FadeTo(open ? 1 : 0, seconds))
            .Unscaled()
            .BoundTo(this);
    }

    // The entries grow when a picture arrives, and when their lines are broken anew for the final width.
    protected override void OnLateStep()
    {
        // A running tween owns the height, and a folded body must stay at 0, so this acts only on
        // an open group at rest.
        if (IsOpen && folding is not { IsRunning: true })
            body.PreferredHeight = NaturalHeight;
    }

    protected override void OnDestroyed() => pictures.ReleaseAll();

    /// <summary>
    /// Tells the surrounding stack how high the element wants to be. The element is returned for
    /// callers that change the height later, as the body's does.
    /// </summary>
    private static LayoutElement Room(SceneObject element, float height) =>
        element.Add<LayoutElement>(room => room.PreferredHeight = height);

    private void AddHeader(int count, Action tapped)
    {
        SceneObject strip = Object.Plate("Header", Zone.Whole, "house/chapter").Object;
        // The minimum equals the preferred height, so a crowded stack can't squeeze the header.
        Room(strip, SubHeaderHeight).MinHeight = SubHeaderHeight;
        header = strip.AsButton(tapped).Sounding("");
        // Added before the labels, so that they are drawn over it.
        headerOpenBg = strip.Trim("HeaderOpenBg", Zone.Whole, "house/chapter/open");
        arrow = strip.Label("Arrow", Zone.Around(58, SubHeaderHeight / 2, 52, 52), HeaderLettering.Centered, "▼").Object;
        // The left inset of 94 clears the arrow, whose box ends at 58 + 26 = 84.
        strip.Label("Title", Zone.Inset(94, 0, 96, 0), HeaderLettering, Key);
        strip.Label("Count", Zone.Inset(0, 0, 56, 0), HeaderLettering.At(34).In(HeaderLettering.Color.WithAlpha(0.55f)).Right, $"{count}");
    }

    private void AddBody(List<StaticCodexEntryDO> rows)
    {
        // Starts folded at height 0, with the mask hiding whatever reaches beyond it.
        body = Room(Object.Layer("Body").Add<RectMask>().Object, 0);
        inner = body.Object.Layer("Inner").Rect!;
        inner.AnchorMin = Vector2.UnitY;
        // With the pivot at the top edge the column grows downwards, so unfolding uncovers it from
        // its first entry on.
        inner.Pivot = new Vector2(0.5f, 1);
        inner.Object.Add<Image>(plate => plate.Color = BodyPlate).RaycastTarget = false;
        inner.Object.Stacked(spacing: 22, new Padding(102, 30, 26, 30));
        // Sizes the column by its own content and not by the body. NaturalHeight depends on this,
        // as it must be right while the body is still folded.
        inner.Object.Add<SizeFitter>(fitter => fitter.Vertical = FitMode.PreferredSize);
        foreach (StaticCodexEntryDO row in rows)
        {
            // Dividers stand between entries, so the first row gets none.
            if (row != rows[0])
                Room(inner.Object.Layer("Divider").Add<Image>(line => line.Color = EntryDivider).Object, 2);
            AddEntry(row);
        }
    }

    private void AddEntry(StaticCodexEntryDO row)
    {
        SceneObject entry = inner.Object.Layer($"Entry_{row.oid}");
        entry.Stacked(spacing: 18);
        entry.Label("Title", Zone.Whole, TitleLettering, row.title ?? "");
        if (!string.IsNullOrEmpty(row.image))
        {
            Image picture = entry.Picture("Image", Zone.Whole);
            Room(picture.Object, PictureHeight);
            // Hidden until its sprite arrives, so that no empty gap of 240 units shows. A picture
            // that never comes stays hidden.
            picture.Object.Active = false;
            pictures.Acquire(row.image, sprite => ShowPicture(picture, sprite));
        }
        entry.Label("Text", Zone.Whole, BodyLettering, row.body ?? "");
    }

    private static void ShowPicture(Image picture, Sprite? sprite)
    {
        // The sprite may come after the list has been cleared and the picture is gone, or there
        // may be none at all.
        if (picture == null || sprite is null)
            return;
        picture.Sprite = sprite;
        picture.Object.Active = true;
    }
}
