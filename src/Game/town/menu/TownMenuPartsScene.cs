/*
 * Plays through the town menu parts on one page. Build lays them out first, since the later steps
 * use the fields that AddCarousel and AddModuleButton fill. Then it turns the carousel forth and
 * back, takes an item along, taps and holds the module button, and fades that button out. Each
 * part is left in the state that the next step on it starts from.
 */
namespace Game;

/// <summary>The parts of a town menu that the hub has no use for: dungeon cards, things to take along, and plain buttons.</summary>
public sealed class TownMenuPartsScene : ScreenScene
{
    /// <summary>
    /// The step from one card to the next: 700 for the card and 60 for the gap. The carousel gets
    /// the same number, so the second card is in the middle when the row stands at -760.
    /// </summary>
    private const float CardPitch = 760;

    private DungeonScrollViewScript carousel = null!;
    private ConsumablesTakePanelCtrl list = null!;
    private ButtonClickCtrl button = null!;
    private FadePanelCtrl fader = null!;

    protected override void Build()
    {
        Step("lay them out", () =>
        {
            StartUp.LoadAll();
            SceneObject sheet = new SceneObject("Parts", Page).AsPage().Sheet("瓶口镇", () => { });
            AddCarousel(sheet.Plate("Dungeons", (0, 20, 1080, 560), "ui/well").Object);
            list = sheet.Box("Consumables", (0, 640, 1080, 400)).Add<ConsumablesTakePanelCtrl>();
            // The list gets a single item, so one tap on Take has to bring the picked count to
            // exactly 1.
            list.InitPanel([AddressableResourceLoader<ItemSO>.Instance.GetResource(DungeonInventoryManager.ShopOrbOid)!]);
            AddModuleButton(sheet);
        });
        Pause(0.4f);
        Step("step on", () => Tap("Next"));
        Until("the second card is in the middle", () => carousel.dungeonContent.AnchoredPosition.X == -CardPitch);
        // The drag ends on the next button, which sits at the right edge, so the finger moves
        // right and the row goes back a card.
        Step("swipe back", () => Drag(carousel.Object, carousel.nextDungeonBtn.Object));
        Until("the first is there again", () => carousel.CurrentIndex == 0 && carousel.dungeonContent.AnchoredPosition.X == 0);
        Step("put the arrows away", () => carousel.CloseButton());
        Check("both are gone", () => !carousel.nextDungeonBtn.Object.Active && !carousel.previousDungeonBtn.Object.Active);
        Step("bring them back", () => carousel.OpenButton());
        Check("both are there", () => carousel.nextDungeonBtn.Object.Active && carousel.previousDungeonBtn.Object.Active);
        Step("take the thing along", () => Tap("Take"));
        Check("it is picked", () => list.selectedObjects.Count == 1);
        // The tap comes before the hold, because IsLongPress keeps its value until the next press
        // or InitButton.
        Step("tap the module", () => Tap(button));
        Check("that was no hold", () => !button.IsLongPress);
        Step("hold it", () => Hold(button));
        Check("that was one", () => button.IsLongPress && button.IsSelected);
        Picture("parts");
        Step("take the highlight off", () => button.CancelHighlight());
        Check("it is plain again", () => !button.IsSelected && button.Object.Get<Image>()!.Color == Color.White);
        Step("reset it", () => button.InitButton());
        Check("the hold is forgotten", () => !button.IsLongPress);
        Step("fade it out", () => fader.FadeOut());
        // The fade lasts 0.5 seconds, so the limit of 0.6 leaves a tenth for it to reach exactly
        // 0.
        Until("it is gone", () => fader.canvasGroup.Alpha == 0, seconds: 0.6f);
    }

    private void AddCarousel(SceneObject window)
    {
        // The row is wider than the window: the cards start at 190, 950 and 1710, and the window
        // is 1080 wide.
        window.Add<RectMask>();
        SceneObject row = window.Layer("Cards");
        foreach ((int index, string land) in new[] { "幽影林", "熔心谷", "瘴雾泽" }.Index())
        {
            // 190 centres the first card: (1080 - 700) / 2.
            SceneObject card = row.Glass(land, (190 + CardPitch * index, 40, 700, 480));
            card.Label("Name", (0, 30, 700, 120), Lettering.Title, land);
            card.Add<EnemyShowSlotUICtrl>(slot => slot.enemyIcon = card.Picture("Enemy", (230, 190, 240, 240)))
                .SetEnemySlot(new EnemyInfoSO { enemyImage = Sprites.Get("tile/bat #B8C8FF #26375A") });
        }
        carousel = window.Add<DungeonScrollViewScript>(cards =>
        {
            cards.dungeonContent = row.Rect!;
            cards.totalSlotWidth = CardPitch;
            cards.previousDungeonBtn = window.RoundButton("Previous", (20, 228, 104, 104), "previous-button");
            cards.nextDungeonBtn = window.RoundButton("Next", (956, 228, 104, 104), "next-button");
        });
    }

    private void AddModuleButton(SceneObject sheet)
    {
        // The caption starts empty; TownModuleGoButton writes moduleName into it when it is
        // enabled.
        Button plate = sheet.GlassButton("Module", (290, 900, 500, 132), "");
        plate.Object.Add<TownModuleGoButton>(module =>
        {
            module.moduleName = "炼金工房";
            module.unlocked = true;
            module.btnText = plate.Caption();
            module.mask = plate.Object.Picture("Mask", (30, 36, 60, 60), "icon/check-mark").Object;
        });
        button = plate.Object.Add<ButtonClickCtrl>(one => one.holdTime = 0.5f);
        // The group sits on the button's own object, so the fade takes the caption and the mask
        // with it.
        fader = plate.Object.Add<FadePanelCtrl>(one =>
        {
            one.canvasGroup = plate.Object.Add<CanvasGroup>();
            one.duration = 0.5f;
        });
    }
}
