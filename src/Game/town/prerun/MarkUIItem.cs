/*
 * Builds one tile of the shelf and switches its two signs of state, the glow and the badge. AddTo
 * makes the parts and ties the tap to the caller's action, but sets neither sign, so the caller
 * must follow with SetSelected and SetEquipped. AddEquippedBadge needs no tile and can put the
 * same badge on another parent.
 */
namespace Game;

/// <summary>One bottle on the shelf.</summary>
public sealed class MarkUIItem : Component
{
    public SceneObject selectedHighlight = null!;
    public SceneObject equippedBadge = null!;

    public MarkContainerData ContainerData { get; private set; } = null!;

    public static MarkUIItem AddTo(SceneObject shelf, MarkContainerData bottle, Action tapped)
    {
        SceneObject root = shelf.Box($"Bottle_{bottle.oid}", (0, 0, 260, 420));
        root.Add<Image>(touch => touch.Color = Color.Clear);
        // A locked bottle is still drawn, but greyed, under a lock and deaf to taps.
        root.AsButton(tapped).Sounding("").Interactable = bottle.isUnlocked;
        return root.Add<MarkUIItem>(item =>
        {
            item.ContainerData = bottle;
            Image glow = root.Picture("Glow", Zone.Around(130, 160, 400, 400), "ui/glow");
            glow.Color = Palette.Brass400.WithAlpha(0.4f);
            item.selectedHighlight = glow.Object;
            Image icon = root.Picture("Icon", (10, 10, 240, 290));
            icon.Show(bottle.icon);
            Label name = root.Label("Name", (0, 312, 260, 52), Lettering.Name.At(38).Centered.OnOneLine, bottle.displayName);
            if (!bottle.isUnlocked)
            {
                icon.Color = name.Color = new Color(0.5f, 0.5f, 0.5f);
                root.Picture("Lock", Zone.Around(130, 190, 110, 110), "catalog/lock");
            }
            item.equippedBadge = AddEquippedBadge(root, (42, 362, 200, 50));
        });
    }

    public static SceneObject AddEquippedBadge(SceneObject parent, Zone zone)
    {
        SceneObject badge = parent.Box("Equipped", zone);
        badge.Picture("Tick", Zone.Around(28, zone.Height / 2, 48, 48), "flat/check-mark #F6DC9A #E7B252");
        // The tick ends at 28 + 24 = 52; starting the text at 62 leaves a gap of 10.
        badge.Label("Text", Zone.Inset(62, 0, 0, 0), Lettering.Label.In(Palette.Brass300).Shadowed(3), "已装备");
        return badge;
    }

    /// <summary>
    /// The lock wins over the caller: a locked bottle does not glow even when it is selected.
    /// </summary>
    public void SetSelected(bool selected) => selectedHighlight.Active = selected && ContainerData.isUnlocked;

    public void SetEquipped(bool equipped) => equippedBadge.Active = equipped && ContainerData.isUnlocked;
}
