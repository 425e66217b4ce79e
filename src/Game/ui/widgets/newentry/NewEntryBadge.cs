/*
 * Puts a glowing dot on a slot and takes it off again. The dot's name is the only record that a
 * slot has one: Attach does nothing if it finds that name, and Clear destroys what it finds. Both
 * accept a null slot.
 */
namespace NewEntryRevealSystem;

/// <summary>The dot in the upper right corner of an entry that was just revealed.</summary>
public static class NewEntryBadge
{
    public const string BadgeName = "__NewEntryBadge";
    public const float Size = 14;
    public const float Inset = 6;
    /// <summary>So small a dot is overlooked without light around it.</summary>
    private const float HaloReach = 32;

    public static readonly Color BadgeColor = "#E7B252";

    public static void Attach(RectNode? slot)
    {
        if (slot == null || slot.Object.Find(BadgeName) != null)
            return;
        var badge = new SceneObject(BadgeName, slot.Object) { LocalScale = new Vector2(2.4f) };
        // Keeps a layout on the slot from placing the dot among the entry's own parts.
        badge.Add<LayoutElement>(element => element.Ignored = true);
        RectNode rect = Paint(badge, Shape.Disc).Rect;
        Paint(badge.Box("Halo", Zone.Inset(-HaloReach)), Shape.Glow);
        // Anchors and pivot share the corner, so the negative position moves the dot inward by
        // Inset on both axes.
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = Vector2.One;
        rect.SizeDelta = new Vector2(Size);
        rect.AnchoredPosition = new Vector2(-Inset);
        // Shrinks from 2.4 times its size to its resting size.
        badge.ScaleTo(1, 0.3f).WithEase(Ease.OutBack).Unscaled();
    }

    public static void Clear(RectNode? slot)
    {
        if (slot != null && slot.Object.Find(BadgeName) is { } badge)
            badge.Destroy();
    }

    private static Image Paint(SceneObject target, Shape shape) =>
        target.Add<Image>(image =>
        {
            image.Sprite = Shapes.Of(shape);
            image.Color = BadgeColor;
            // Lets presses on the dot reach the entry below.
            image.RaycastTarget = false;
        });
}
