/*
 * Draws one place of the bag and keeps it in step with the item linked to it. AddTo builds the
 * parts once through LayOut, which ends by emptying the slot; after that Initialize swaps the item
 * and clears what the last one left behind. SetContentVisible brings picture, count, tags and sell
 * ticket into agreement with LinkedItem. OnStep closes an open slot when a press lands elsewhere,
 * and OnLateStep compares the item with what was last drawn.
 */
namespace Game;

/// <summary>One place of the bag. A tap slides its item aside and uncovers the button that uses it; a hold explains it.</summary>
public sealed partial class DungeonInventorySlot : Component
{
    public const float Size = 116;
    public const string UseButtonName = "UseButton";

    private static readonly Color depletedShopOrbTint = new(0.45f, 0.45f, 0.45f, 0.85f);

    public SceneObject slideRoot = null!;
    public Image iconImage = null!;
    public Label countText = null!;
    public Button useButton = null!;
    public SellTicket sellTicket = null!;
    public Label effectPopupText = null!;
    public SlotTagIcons tagIcons = null!;

    private Image flashOverlay = null!;
    private Image effectWords = null!;
    private SceneObject heldFrame = null!;
    /// <summary>
    /// Null in a slot that just shows its item; no price is offered there, whatever the shop is
    /// doing.
    /// </summary>
    private DungeonInventoryPanel? panel;
    private Routine? slide;
    private Routine? effectPopup;
    private Vector3 slideRest;
    private int shownCharges;

    public ItemSO? LinkedItem { get; private set; }

    public bool IsEmpty => LinkedItem is null;

    /// <summary>Open, or on its way there.</summary>
    public bool IsSlid { get; private set; }

    public bool HoldsShopOrb => LinkedItem?.oId == ItemSO.ShopOrbOid;

    /// <summary>It starts empty.</summary>
    public static DungeonInventorySlot AddTo(SceneObject parent)
    {
        SceneObject root = parent.Box("InventorySlot", (0, 0, Size, Size));
        return root.Add<DungeonInventorySlot>(slot => slot.LayOut(root));
    }

    /// <summary>What is seen of an empty slot.</summary>
    public static void AddWell(SceneObject slot)
    {
        slot.Trim("Background", Zone.Inset(4), "ui/well").Color = Color.White.WithAlpha(0.55f);
        slot.Trim("Rim", Zone.Inset(4), "ui/frame/#5B6B78").Color = Color.White.WithAlpha(0.5f);
    }

    /// <param name="owner">Without one the slot only shows the item.</param>
    public void Initialize(DungeonInventoryPanel? owner, ItemSO? item)
    {
        // Both links come first: SetContentVisible, at the end, reads them to decide what is shown
        // and whether the shop may bid.
        panel = owner;
        LinkedItem = item;
        SlideBackImmediate();
        useButton.Interactable = true;
        iconImage.Show(item?.imageUI);
        // SlotMotion.Dissolve leaves its material on a picture, which stays unseen until that is
        // taken off; without this a new item could be invisible.
        iconImage.Material = null;
        flashOverlay.Color = Color.Clear;
        effectPopup?.Stop();
        slideRoot.LocalScale = Vector2.One;
        SetContentVisible(true);
    }

    public void InitializeAsEmpty() => Initialize(null, null);

    /// <summary>An item is hidden while its picture is still flying in.</summary>
    public void SetContentVisible(bool isVisible)
    {
        // An empty slot stays bare even when asked to show. This must precede
        // RefreshSellButtonState, which reads slideRoot.Active.
        slideRoot.Active = isVisible && !IsEmpty;
        UpdateCountDisplay();
        tagIcons.Follow(LinkedItem?.tags ?? []);
        RefreshSellButtonState(animated: false);
    }

    public void UpdateCountDisplay()
    {
        // With 3 charges the pill reads 3; with 1 or 0 its whole parent is switched off, and at 0
        // a shop orb is dimmed as well. No item counts as 0.
        shownCharges = LinkedItem?.collapseNum ?? 0;
        countText.Object.Parent!.Active = shownCharges > 1;
        countText.Text = $"{shownCharges}";
        iconImage.Color = HoldsShopOrb && shownCharges < 1 ? depletedShopOrbTint : Color.White;
    }

    public void RefreshSellButtonState(bool animated)
    {
        // SetContentVisible keeps slideRoot inactive without an item, so a price is asked for a
        // real one; otherwise 0 makes Offer hide the ticket.
        bool isOnSale = panel != null && slideRoot.Active && SellTicket.IsShopBuying;
        sellTicket.Offer(isOnSale ? DungeonShopManager.GetSellPriceForItem(LinkedItem) : 0, animated);
    }

    public Vector3 GetSlideRootWorldPosition() => slideRoot.Position;

    // An open slot hides the enemy's next action, so it closes when the player turns to something else.
    protected override void OnStep()
    {
        Pointer pointer = App.Current.Pointer;
        // Three areas count as the slot itself, since the item slides out of its place and the
        // ticket sticks out 82 units to the left of the item.
        if (IsSlid && pointer.WentDown && !World.IsBlocked
            && !new[] { Object, slideRoot, sellTicket.Object }.Any(part => part.Rect!.ContainsScreenPoint(pointer.Position)))
            SlideBack();
    }

    // Blessings and events change charges and tags without a word to the bag.
    protected override void OnLateStep()
    {
        if (LinkedItem is null)
            return;
        if (LinkedItem.collapseNum != shownCharges)
            UpdateCountDisplay();
        tagIcons.Follow(LinkedItem.tags);
    }

    private void LayOut(SceneObject root)
    {
        AddWell(root);
        useButton = root.BrassButton(UseButtonName, (16, 4, 100, 108), "使用", () => UseAsync().Forget()).WithCaptionAt(34).Sounding("");
        Zone.Whole.ApplyTo(useButton.Caption().Rect);

        slideRoot = root.Layer("Item").Add<Image>(touch => touch.Color = Color.Clear).Object;
        slideRest = slideRoot.LocalPosition;
        SceneObject face = slideRoot.Layer("Face");
        heldFrame = face.Trim("HeldFrame", Zone.Inset(-10), "ui/glowing-frame/#F6DC9A").Object;
        heldFrame.Active = false;
        iconImage = face.Picture("Icon", Zone.Inset(2));
        flashOverlay = face.Trim("Flash", Zone.Inset(2), "ui/round/18");
        countText = face.Pill("Count", (68, 80, 48, 38));
        tagIcons = SlotTagIcons.AddTo(face);
        // The press is caught by slideRoot but trembles the face, so the shaking disturbs neither
        // the position that sliding moves nor the ticket, which hangs on slideRoot.
        slideRoot.Add<LongPressButton>(press =>
        {
            press.enablePressTremble = true;
            press.pressTrembleTarget = face;
            press.onClick = OnTapped;
            press.onLongPressStart = OnHeld;
            press.onLongPressEnd = OnLetGo;
        });

        sellTicket = SellTicket.AddTo(slideRoot, -82, pointsRight: true, Sell);
        // Blue words on a night sky need a ground of their own.
        effectWords = root.Trim("EffectWords", Zone.Whole, "ui/round/18");
        effectWords.Color = Palette.Ink950.WithAlpha(0.82f);
        effectWords.Rect.Pivot = new Vector2(1, 0.5f);
        effectWords.Object.Add<CanvasGroup>();
        effectWords.Object.Active = false;
        effectPopupText = effectWords.Object.Label("Text", Zone.Inset(WordsMargin, 0, WordsMargin, 0), Lettering.Name.At(40).Outlined(6).Right);
        // Must stay last, as it writes to the icon, flash, count, tags and ticket made above.
        InitializeAsEmpty();
    }
}
