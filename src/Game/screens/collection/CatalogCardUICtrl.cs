/*
 * Shows one catalog entry as a card in the grid of CatalogSubPanelCtrl. AddTo builds the empty
 * slab, and InitCard must follow, as it hands over the entry and the page that clicks and holds
 * rely on. ApplyVisual draws either the sealed or the open look; the reveal animation switches
 * between the two through SetVisualLocked and SetVisualUnlocked.
 */
namespace Game;

/// <summary>A slab of the wall: sealed while its thing has only been met, with a window on it afterwards.</summary>
public sealed class CatalogCardUICtrl : LongPressTooltip
{
    public const string Padlock = "catalog/lock";

    /// <summary>
    /// Shared with the grid's cell size and the preview in CatalogDetailPopup, so a change here
    /// moves both.
    /// </summary>
    public static readonly Vector2 Size = new(252, 310);

    public Image icon = null!;
    public Label nameText = null!;
    public Image rarityFrame = null!;
    public SceneObject lockIcon = null!;

    private CatalogSubPanelCtrl parentPanel = null!;

    public CatalogEntryData Entry { get; private set; } = null!;

    public static CatalogCardUICtrl AddTo(SceneObject grid)
    {
        Image slab = grid.Picture("Card", (0, 0, Size.X, Size.Y));
        SceneObject root = slab.Object;
        return root.Add<CatalogCardUICtrl>(card =>
        {
            card.rarityFrame = slab;
            card.icon = root.Picture("Icon", Zone.Whole);
            card.nameText = root.Label("Name", (6, 245, 240, 60), Lettering.Name.At(36).Shadowed(3).Centered.OnOneLine.Shrinking);
            card.lockIcon = root.Picture("Lock", Zone.Around(126, 155, 150, 150), Padlock).Object;
            LongPressButton.Bind(root, card).enablePressTremble = true;
        });
    }

    /// <summary>An enemy fills the slab's window; a thing stands in it.</summary>
    public static Zone WindowFor(CatalogTypeEnum type) =>
        type == CatalogTypeEnum.Monster ? (12, 12, 228, 232) : Zone.Around(126, 128, 200, 200);

    public void InitCard(CatalogEntryData entry, CatalogSubPanelCtrl page)
    {
        Entry = entry;
        parentPanel = page;
        ApplyVisual(entry.state);
    }

    /// <summary>
    /// Changes the look only. Entry.state stays as it is, so a card still sealed for its reveal
    /// already opens and explains itself as unlocked.
    /// </summary>
    public void SetVisualLocked() => ApplyVisual(CatalogEntryState.Locked);

    public void SetVisualUnlocked() => ApplyVisual(CatalogEntryState.Unlocked);

    /// <summary>
    /// Sealed cards open the popup too; it hides what must not be told.
    /// </summary>
    public override void OnClick() => parentPanel.ShowDetail(Entry);

    protected override void Explain()
    {
        bool isUnlocked = Entry.state == CatalogEntryState.Unlocked;
        AudioManager.PlaySfx("UI_Popup");
        // A locked entry gives neither its name nor its description away, and oid 0 goes to the
        // dialog in place of its own.
        var info = new ObjectInfoData(isUnlocked ? Entry.entry.name : "未解锁", null, isUnlocked ? Entry.entry.description : "",
            LongPressButton.CurrentScreenPosition, LongPressButton.CurrentSourceHeight);
        UiPresentTool.showInformationDialogWithGlossary(info, isUnlocked ? Entry.oid : 0);
    }

    // A sealed card asks for neither texts nor picture.
    private void ApplyVisual(CatalogEntryState state)
    {
        // Any state other than Unlocked gets the sealed look.
        bool isUnlocked = state == CatalogEntryState.Unlocked;
        icon.Object.Active = nameText.Object.Active = isUnlocked;
        lockIcon.Active = !isUnlocked;
        if (!isUnlocked)
        {
            rarityFrame.Show(CatalogSubPanelCtrl.GetLockedPlaceholder());
            return;
        }
        CatalogEntryInfo info = Entry.entry;
        rarityFrame.Show(CatalogSubPanelCtrl.GetRarityFrame(info.catalogType, info.rarity));
        // The window depends on the kind of entry, so it is set here and not in AddTo, which does
        // not know the entry yet.
        WindowFor(info.catalogType).ApplyTo(icon.Rect);
        icon.Show(info.image);
        nameText.Text = info.name;
    }
}
