/*
 * Holds the colours and small builders that the manual's scenes share. Most are extension methods
 * that add a look to an existing object and build on each other: Card is Plate with Write on top,
 * and Bar lays plates over one another for a Slider. Thing and Mark make new objects in the world
 * instead. What they return differs, the visual in some and the whole object in others, so callers
 * can go on setting values.
 */
namespace Engine.Manual;

/// <summary>The few looks of the manual's scenes. A game has its own theme in their place.</summary>
internal static class PlainLooks
{
    public static readonly Color Ink = "#26323D";
    public static readonly Color Glass = "#2F6670";
    public static readonly Color Brass = "#E7B252";
    public static readonly Color Wax = "#D9534A";
    public static readonly Color Paper = "#F2EBDD";

    public static Image Plate(this SceneObject on, Color color) =>
        on.Add<Image>(image =>
        {
            image.Sprite = Drawings.Plate;
            image.Mode = SpriteMode.Sliced;
            image.Color = color;
        });

    /// <summary>
    /// The label sits on a child layer of its own, so it is drawn over a plate on the same object
    /// and can be added to one that already has an image.
    /// </summary>
    public static Label Write(this SceneObject on, string text, float size = 44, TextAlign align = TextAlign.Center) =>
        on.Layer("Text").Add<Label>(label =>
        {
            label.Text = text;
            label.Align = align;
            label.Color = Paper;
            // Touches pass by the text and reach what lies under it, such as a button on the card.
            label.RaycastTarget = false;
            label.Style = new TextStyle("NotoSansSC-Bold", size);
        });

    /// <summary>A plate with a text on it.</summary>
    public static SceneObject Card(this SceneObject on, string text, Color? color = null)
    {
        on.Plate(color ?? Glass);
        on.Write(text);
        return on;
    }

    /// <summary>A sprite in the world.</summary>
    public static SpriteRenderer Thing(string name, Sprite sprite, float x, float y, float scale = 1, Color? color = null, int order = 0) =>
        new SceneObject(name) { Position2 = new Vector2(x, y), LocalScale = new Vector2(scale) }
            .Add<SpriteRenderer>(thing =>
            {
                thing.Sprite = sprite;
                thing.Color = color ?? Color.White;
                thing.Order = order;
            });

    /// <summary>A numbered disc in the world; its parts are sorted as one thing.</summary>
    public static SceneObject Mark(int number, float x, float y, Color color)
    {
        var mark = new SceneObject($"mark {number}") { Position2 = new Vector2(x, y) };
        // Scenes set their own orders around this 10: slots lie below it, bolts at 20 or 30 above.
        mark.Add<SortingGroup>(group => group.Order = 10);
        // Thing places the face at the world's origin; without keepPlace it takes (0, 0) inside
        // the mark instead. The rim is handled the same way.
        Thing("face", Shapes.Of(Shape.Disc), 0, 0, 2, color).Object.SetParent(mark, keepPlace: false);
        Thing("rim", Shapes.Of(Shape.Ring), 0, 0, 1.75f, Paper.WithAlpha(0.6f)).Object.SetParent(mark, keepPlace: false);
        new SceneObject("number", mark).Add<WorldText>(text =>
        {
            text.Text = $"{number}";
            text.Align = TextAlign.Center;
            text.Color = Paper;
            text.Style = new TextStyle("NotoSansSC-Black", 96) { Outline = 7 };
        });
        return mark;
    }

    /// <summary>A slider on a groove; with a handle the player can move it.</summary>
    public static Slider Bar(this SceneObject on, Color color, bool hasHandle = false)
    {
        // Groove, fill and handle are added in this order so that each lies over the one before.
        on.Plate(Ink);
        RectNode fill = on.Layer("Fill").Plate(color).Rect;
        RectNode? handle = hasHandle ? on.Layer("Handle").Plate(Paper).Rect : null;
        if (handle != null)
            handle.SizeDelta = new Vector2(60, 30);
        // Range and value are left to the caller: the fight sets Max to its health, while the
        // showcase sets only a Value.
        return on.Add<Slider>(slider =>
        {
            slider.Fill = fill;
            slider.Handle = handle;
        });
    }
}
