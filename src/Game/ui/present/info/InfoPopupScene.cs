/*
 * Walks the information popup through its shapes on a desk of item slots and takes a picture of
 * each. Build first lays out the slots, then holds two of them and checks on which side the popup
 * stands, and finally opens popups directly through UiPresentTool. Each opening goes through Show,
 * which waits until the popup is within the page before the picture. The later records take their
 * position from the middle slot, so the slots must be laid out first.
 */
namespace Game;

/// <summary>Item slots that explain themselves while they are held, and each shape of the information popup.</summary>
public sealed class InfoPopupScene : ScreenScene
{
    private const string Explosion = "攻击倍率<color=#E7B252>×3</color>，回合结束时从本局牌库永久移除，不进入「已过载」区。";

    private ItemSlotUIBaseCtrl middle = null!;
    private ItemSlotUIBaseCtrl corner = null!;

    private static Rect Popup => PopupPositionUtility.GetElementScreenRect(UiPresentTool.CurrentInfoPanelRect);

    /// <summary>
    /// Compares widths only: a popup 500 wide with 480 inside the page fails, while one that runs
    /// over the top or bottom passes.
    /// </summary>
    private static bool IsSeenWhole => Popup.Width > 0 && Popup.Intersect(Page.Rect!.ScreenRect()).Width >= Popup.Width - 0.01f;

    protected override void Build()
    {
        Step("lay out slots", () =>
        {
            ShowDesk();
            Slot((220, 1800, 200, 200), 300019, 1200);
            middle = Slot((500, 1800, 200, 200), ItemSO.ShopOrbOid, 3);
            middle.OpenHighlight();
            ItemSlotUIBaseCtrl.AddTo<ItemSlotUIBaseCtrl>(Page, "Empty", (780, 1800, 200, 200));
            corner = Slot((1060, 60, 116, 116), 300020, 1);
        });

        Hold("the middle slot", () => middle);
        Check("the popup stands above it", () => Popup.Y > middle.Object.Rect!.ScreenRect().Top);
        LetGoAndSeeItClose();
        Hold("the slot in the corner", () => corner);
        Check("the popup has gone to its left", () => Popup.Right < corner.Object.Rect!.ScreenRect().X);
        LetGoAndSeeItClose();

        // From here on nothing is let go between the steps, because opening a popup closes the
        // former one at once.
        Show("with an icon", () => UiPresentTool.showInformationDialog(Record("爆炸", "mark/badge/icon_mark_burn", Explosion)));
        Show("compact", () => UiPresentTool.showInformationDialog(
            Record("爆炸", "mark/badge/icon_mark_burn", Explosion), new() { compactSingleInfoHeader = true, maxWidth = 600 }));
        // Thirty copies drive the card against its height limit, where the description is cut.
        Show("too long", () => UiPresentTool.showInformationDialog(Record("爆炸", null, string.Concat(Enumerable.Repeat(Explosion, 30)))));
        Show("several records", () => UiPresentTool.showInformationDialog(
            [Record("", null, "第二槽位\n\n" + Explosion), Mixed()], options: new() { maxCharsPerLine = 18 }));
    }

    private static ItemSlotUIBaseCtrl Slot(Zone zone, int oid, int count)
    {
        var slot = ItemSlotUIBaseCtrl.AddTo<ItemSlotUIBaseCtrl>(Page, "Slot", zone);
        slot.InitItemSlot(new Item { oid = oid, num = count });
        return slot;
    }

    /// <summary>
    /// Without an icon the popup uses its other card, and an empty name hides the title.
    /// </summary>
    private ObjectInfoData Record(string name, string? icon, string description) =>
        new(name, icon is null ? null : Sprites.Get(icon), description, middle.Object.ToScreen(), middle.Object.Rect!.ScreenRect().Height);

    /// <summary>
    /// Its place on the screen goes unused here, since a popup of several records is placed by the
    /// first.
    /// </summary>
    private ObjectInfoData Mixed() => new("", null,
    [
        new DialogContent { dialogContent = "放入" },
        new DialogContent { dialogType = DialogType.Image, imageSprite = Sprites.Get("mark/Blue") },
        new DialogContent { dialogContent = "时，能量<color=#6CB6FF>+2</color>" },
    ], middle.Object.ToScreen(), 0);

    /// <summary>
    /// The slot comes as a function and is read when the press happens, because the fields are
    /// still unset while Build lists its steps.
    /// </summary>
    private void Hold(string what, Func<Component> slot) => Show(what, () => Press(slot().Object));

    private void LetGoAndSeeItClose()
    {
        Step("let go", Release);
        Until("the popup is gone", () => UiPresentTool.CurrentInfoPanelRect == null);
    }

    private void Show(string what, Action open)
    {
        Step(what, open);
        // The popup loads after the call that opens it, so a picture taken at once could miss it.
        Until("all of the popup is seen", () => IsSeenWhole, seconds: 1);
        Picture(what);
    }
}
