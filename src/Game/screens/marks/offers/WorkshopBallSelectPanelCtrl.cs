/*
 * Offers a page of mark balls in rows of three and tells a waiting caller, through one static
 * task, when the choice is over. The caller gets the task from BeginSelection. A click on either
 * button is checked first, then ChooseAsync commits the armed slot, closes the panel, hands out or
 * uses the ball, and completes the task last. If the panel is disabled undecided, OnDisabled
 * completes it instead. The result is true in both cases, so it doesn't tell whether a ball was
 * obtained.
 */
namespace Game;

/// <summary>Six mark balls, of which one goes into the bag or is used at once.</summary>
public sealed class WorkshopBallSelectPanelCtrl : MarkChoicePanel
{
    public const string TakeName = "TakeButton";
    public const string TakeAndUseName = "TakeAndUseButton";

    private const int BallsPerRow = 3;
    private const float BallSize = 220;

    /// <summary>
    /// Null until the first BeginSelection, and CompleteSelection then does nothing.
    /// </summary>
    private static readonly GameLocal<TaskCompletionSource<bool>?> selection = new(() => null);

    public int selectCount = 6;
    public SceneObject actionButtonRoot = null!;
    public Button takeButton = null!;
    public PanelInspectModeController inspectController = null!;

    private SceneObject fullBagHint = null!;

    public bool IsInspecting => inspectController.IsInspecting;

    public override bool CanChoose => base.CanChoose && !IsInspecting;

    /// <summary>With a full bag and no mark that a ball could change, there is no choice to make.</summary>
    private bool CanTakeAny => Slots.Any(slot => slot.Mark.itemMarkSO is { } ball
        && (Bag.CanObtainConsumable(ball) || ball.onUseEffect?.CanUse() != false));

    private static DungeonInventoryManager Bag => DungeonInventoryManager.Instance;

    /// <summary>Ends when a ball has been taken, or used and its marks chosen, or the panel is closed without a choice.</summary>
    public static Task<bool> BeginSelection()
    {
        // Overwriting a pending source would leave its awaiter waiting for good, so it is
        // completed before the new one replaces it.
        if (selection.Value is { Task.IsCompleted: false })
        {
            Log.Error("[WorkshopBallSelectPanelCtrl] BeginSelection called while a prior selection is still pending; "
                + "completing the stale one.");
            CompleteSelection();
        }

        // The awaiting code must not run inside TrySetResult, which is called from OnDisabled and
        // from the finally of ChooseAsync.
        selection.Value = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        return selection.Value.Task;
    }

    /// <summary>
    /// Repeated calls are harmless: the first sets the result and later ones change nothing.
    /// </summary>
    public static void CompleteSelection() => selection.Value?.TrySetResult(true);

    public void OnTakeButtonClicked()
    {
        // Asked again at the click, because the button shows the bag as it was at the last
        // RefreshButtons. With nothing armed the click falls through to ChooseAsync, which leaves
        // the decision to Commit.
        if (ArmedSlot != null && !Bag.CanObtainConsumable(ArmedSlot.Mark.itemMarkSO))
        {
            UiPresentTool.showSystemToast("背包已满，无法获得更多物品", 1.2f).Forget();
            RefreshButtons();
            return;
        }

        ChooseAsync(TakeAsync).Forget();
    }

    public void OnTakeAndUseButtonClicked()
    {
        // A ball without a use effect passes this check. After a refusal the panel stays open as
        // long as some ball on offer can still be taken or used.
        if (ArmedSlot != null && ArmedSlot.Mark.itemMarkSO!.onUseEffect is { } effect && !effect.CanUse())
        {
            UiPresentTool.showSystemToast(effect.RefusalText, 1.2f).Forget();
            if (!CanTakeAny)
                ClosePanel();
            return;
        }

        ChooseAsync(UseAsync).Forget();
    }

    protected override List<MarkEntity> FetchOffers() => GameManager.Instance.GetToSelectMarkBallEntities(selectCount);

    /// <summary>
    /// Centres of a grid: index 4 is row 1, column 1, so (306 + 294, 740 + 324) = (600, 1064).
    /// </summary>
    protected override Zone PlaceOf(int index, int count) =>
        Zone.Around(306 + 294 * (index % BallsPerRow), 740 + 324 * (index / BallsPerRow), BallSize, BallSize);

    protected override void Describe(MarkChoiceSlotCtrl slot, Zone place)
    {
        ItemSO ball = slot.Mark.itemMarkSO!;
        slot.look.showColorAttributeInTooltip = false;
        // A tap on its name means the ball.
        slot.Object.Label("Name", (-25, BallSize + 22, 270, 56),
            Lettering.Name.In(Palette.Of(ball.itemRarity)).Shadowed(3).Centered.OnOneLine.Shrinking, ball.ObjectName)
            .RaycastTarget = true;
    }

    protected override void RefreshButtons()
    {
        actionButtonRoot.Active = ArmedSlot != null;
        takeButton.Interactable = ArmedSlot != null && Bag.CanObtainConsumable(ArmedSlot.Mark.itemMarkSO);
        // With nothing armed this turns the hint on as well, but it lies under actionButtonRoot,
        // which is then inactive.
        fullBagHint.Active = !takeButton.Interactable;
    }

    protected override void OnEnabled()
    {
        LookAround.Prepare(inspectController);
        base.OnEnabled();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // Once decided, ChooseAsync has closed the panel and is still waiting for the grant.
        // Completing here would wake the caller before the ball has arrived or its effect has
        // ended.
        if (!IsDecided)
            CompleteSelection();
    }

    private static async Task TakeAsync(int oid)
    {
        if (!await Bag.ObtainItemByOid(oid, 1))
            Log.Warning("[WorkshopBallSelectPanelCtrl] ChooseBall: ObtainItemByOid failed.");
    }

    private static async Task UseAsync(int oid)
    {
        using (Bag.SuppressFullInventoryObtainMessage())
        {
            if (!await Bag.UseItemDirectly(oid))
                Log.Warning($"[WorkshopBallSelectPanelCtrl] UseSelectedBallDirectly: UseItemDirectly failed for oid={oid}.");
        }

        // Using a ball can open mark panels, and the selection must not end before their work is
        // done. The wait stands outside the using, so the message is held back during the use
        // alone.
        await MistNumberOperatePanelBaseCtrl.WaitForAllAsync();
    }

    [Template(ForestMainUIPanels.workshopChooseBallPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<WorkshopBallSelectPanelCtrl>(panel =>
    {
        root.BlurredVeil(0.62f);
        SceneObject content = root.Layer("Content");
        content.Add<RiseIn>();
        content.Label("Title", (100, 448, 1000, 120), Lettering.Title, "拿取刻印球");
        panel.LayOutOffers(content);
        SceneObject buttons = content.Box("ActionButtonRoot", (120, 1300, 960, 132));
        buttons.Add<RiseIn>(rise => rise.distance = 24);
        panel.actionButtonRoot = buttons;
        panel.takeButton = buttons.GlassButton(TakeName, (0, 0, 468, 132), "拿取", panel.OnTakeButtonClicked)
            .WithCaptionAt(42).Sounding("UI_Click_Confirm");
        Lettering hint = Lettering.Name.At(36).In(Palette.Loss).Outlined(5).Centered;
        panel.fullBagHint = buttons.Label("FullBag", (0, 140, 468, 56), hint, "背包已满").Object;
        buttons.BrassButton(TakeAndUseName, (492, 0, 468, 132), "拿取并使用", panel.OnTakeAndUseButtonClicked);
        panel.inspectController = LookAround.AddTo(root, content, (1030, 1470, 120, 120));
    });

    private async Task ChooseAsync(Func<int, Task> grant)
    {
        // The pattern copies the ball into a local, so its id is still at hand after the panel has
        // closed. Without a slot or a ball the method leaves before the try, and the selection
        // stays pending.
        if (Commit() is not { Mark.itemMarkSO: { } ball })
            return;

        try
        {
            Log.Info($"选择刻印球：{ball.oId}");
            ClosePanel();
            await grant(ball.oId);
        }
        finally
        {
            // Runs also when the grant throws, so the caller of BeginSelection isn't left waiting.
            CompleteSelection();
        }
    }
}
