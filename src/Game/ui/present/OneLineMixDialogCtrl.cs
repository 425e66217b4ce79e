/*
 * Builds its row from a list of contents, one child for each word or picture, and shrinks the row
 * if it is wider than the screen. The base class lays out the strip and makes it drift and fade.
 */
namespace Game;

/// <summary>A banner of words and pictures in one line.</summary>
public sealed class OneLineMixDialogCtrl : DriftingStrip
{
    /// <summary>Its pictures are too high for one place among the banners.</summary>
    public const int Places = 2;

    private static readonly Lettering lettering = Lettering.Label.At(45).In(Color.White).Shadowed().OnOneLine;
    private static readonly Vector2 iconSize = new(100);

    public void SetDialog(IReadOnlyList<DialogContent> dialogContents)
    {
        // Without this a second call would append to the earlier row.
        ClearContent();
        foreach (DialogContent content in dialogContents)
        {
            if (content.dialogType == DialogType.String)
                Object.Label("TextElement", Zone.Whole, lettering, content.dialogContent ?? "");
            else if (content.dialogType == DialogType.Image)
                CompositeContentRenderer.CreateImageElement(Object, content.imageSprite, iconSize);
            else
                Log.Warning($"不支持的DialogType: {content.dialogType}");
        }

        // The width is read right after the children were added, so the layout has to be rebuilt
        // first. A row of 1500 on a screen of 1200 is scaled to 0.8; a narrower one stays at 1.
        Layout.Rebuild(Object.Rect!);
        Object.LocalScale = new Vector2(MathF.Min(1, GameScreen.Size.X / Object.Rect!.Width));
    }

    /// <summary>From plain strings and sprites.</summary>
    public void SetDialog(IEnumerable<object?> contentList)
    {
        List<DialogContent> contents = [];
        foreach (object? value in contentList)
        {
            // Null and values of other types are logged and left out; the rest still shows.
            if (value is string text)
                contents.Add(DialogContent.Text(text));
            else if (value is Sprite picture)
                contents.Add(DialogContent.Picture(picture));
            else
                Log.Warning($"不支持的类型: {value?.GetType().Name}");
        }
        SetDialog(contents);
    }

    public void ClearContent() => Object.Clear();

    [Template(UniversalUIPanels.oneLineMixDialog)]
    private static void Build(SceneObject root)
    {
        BuildStrip(root, height: 110);
        root.Add<OneLineMixDialogCtrl>(banner =>
        {
            // Replaces the base's 0.4 seconds. The banner queue reads this value to time the next
            // banner, so a change here also changes its pace.
            banner.popupDuration = 1.5f;
            banner.popupFadeStartRatio = 0.5f;
        });
    }
}
