/*
 * Shows one spirit as a narrow row with icon, name, level and a check mark. AddTo builds the row,
 * and Setup must follow to fill it and give the button its handler. A tap is only reported: the
 * caller decides what it means and calls SetSelected to change the mark.
 */
namespace Game;

/// <summary>A spirit in a plain, narrow list of those that are owned.</summary>
public sealed class SpiritSelectSlotUI : Component
{
    private readonly AcquiredIconSet _icon = new();

    private Image iconImage = null!;
    private Label nameText = null!;
    private Label levelText = null!;
    private SceneObject selectedMark = null!;
    private Button slotButton = null!;

    public long SpiritOid { get; private set; }

    public static SpiritSelectSlotUI AddTo(SceneObject parent, Zone zone)
    {
        SceneObject root = parent.Plate("SpiritSlot", zone, "ui/field").Object;
        return root.Add<SpiritSelectSlotUI>(slot =>
        {
            // The icon is a square with a margin of 16: in a row 150 high it measures 118, and the
            // name starts at 150.
            slot.iconImage = root.Picture("Icon", (16, 16, zone.Height - 32, zone.Height - 32));
            slot.nameText = root.Label("Name", Zone.Inset(zone.Height, 0, 200, 0), Lettering.Name.Shrinking);
            slot.levelText = root.Label("Level", (zone.Width - 200, 0, 110, zone.Height), Lettering.Label.In(Palette.Brass300));
            slot.selectedMark = root.Picture("Selected", Zone.Around(zone.Width - 52, zone.Height / 2, 56, 56), "icon/check-mark").Object;
            slot.slotButton = root.AsButton();
        });
    }

    /// <param name="onClicked">Told the spirit's oid, and whether it is shown as selected.</param>
    public void Setup(SpiritCollecData spirit, Action<long, bool> onClicked)
    {
        SpiritOid = spirit.oid;
        nameText.Text = spirit.name;
        levelText.Text = $"Lv.{spirit.level}";
        _icon.Set(spirit.iconPath, iconImage.Show);
        SetSelected(SpiritManager.Instance.IsSelected(spirit.oid));
        // Assigned, not added, so a repeated Setup replaces the former handler. The mark is read
        // at the time of the tap.
        slotButton.Clicked = () => onClicked(SpiritOid, selectedMark.Active);
    }

    public void SetSelected(bool isSelected) => selectedMark.Active = isSelected;

    protected override void OnDestroyed() => _icon.ReleaseAll();
}
