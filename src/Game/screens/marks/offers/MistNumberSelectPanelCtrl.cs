/*
 * Offers the new marks of a room's reward and settles the reward's claim. The base class fetches
 * the offers through FetchOffers when the panel is enabled, places them and tracks the armed one.
 * Confirming runs ChooseMark, which closes the panel, flies the mark to the bottle, adds it to the
 * deck and completes the claim; giving up runs AbandonSelectMark, which only closes and completes.
 * Offers are saved with the pending claim, so opening the panel again shows the same marks.
 */
namespace Game;

/// <summary>The mark reward of a room: one of a few new marks joins the deck, or none. Either way the reward is claimed.</summary>
public sealed class MistNumberSelectPanelCtrl : MarkChoicePanel
{
    public const string ConfirmName = "ConfirmMark";
    public const string AbandonName = "AbandonMark";

    private const float Pitch = 350;
    private const float MarkSize = 240;

    public int selectCount = 3;
    public Button confirmButton = null!;

    public async Task ChooseMark()
    {
        // Commit gives null when nothing is armed or the choice is already made, so a second press
        // can't grant another mark.
        if (Commit() is not { } slot)
            return;

        Log.Info($"选择刻印：{slot.Mark.colorType}");
        GameManager flow = GameManager.Instance;
        // Detached before the panel closes, so that the mark outlives it for the flight.
        SceneObject flying = slot.Detach(Object);
        ClosePanel();
        await BattleViews.OnScreenAsync(screen => FlyIntoBottleAsync(flying, screen));
        flying.Destroy();
        if (flow == null)
            return;

        // The mark and the end of its reward are saved together, or a restart could grant it twice.
        bool isClaimed;
        using (GameSaveData.SuppressAutoCheckpoints())
        {
            flow.AddToGameContainer(slot.Mark);
            isClaimed = await CompleteClaimAsync();
        }

        // Without a completed claim the mark still has to be saved, so a checkpoint is written
        // here, after the suppression has ended.
        if (!isClaimed)
            GamePlayInfo.Current.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.MarkChanged);
    }

    public async Task AbandonSelectMark()
    {
        if (isRemove)
            return;

        ClosePanel();
        if (!await CompleteClaimAsync())
            Log.Warning("[MistNumberSelectPanelCtrl] Abandon mark reward had no pending reward claim.");
    }

    protected override List<MarkEntity> FetchOffers()
    {
        RewardManager rewards = RewardManager.Instance;
        if (rewards.TryRestorePendingMarkOffer(out List<MarkEntity> saved))
            return saved;

        int reduction = rewards.ShouldApplyMagicScentChoiceReductionToPendingReward()
            ? MagicScentManager.Instance.GetRewardChoiceReduction()
            : 0;
        // At least one offer is left: 3 with a reduction of 1 gives 2, and with a reduction of 3
        // gives 1, not 0.
        List<MarkEntity> offers = GameManager.Instance.GetToSelectMarkEntities(Math.Max(1, selectCount - reduction));
        rewards.SavePendingMarkOffer(offers);
        return offers;
    }

    /// <summary>
    /// Centres the row on 600: three marks lie at 250, 600 and 950, two at 425 and 775. Dividing by
    /// 2f keeps the half step that an even count needs.
    /// </summary>
    protected override Zone PlaceOf(int index, int count) => Zone.Around(600 + Pitch * (index - (count - 1) / 2f), 900, MarkSize, MarkSize);

    protected override void Describe(MarkChoiceSlotCtrl slot, Zone place)
    {
        MarkEntity mark = slot.Mark;
        NumberTypeSemantics.TryGetActiveType(mark.numberType, out NumberType type);
        (string Name, Color Color)[] features =
        [
            (MarkDialogStaticConfig.GetMechanismNameText(type), MarkDialogStaticConfig.GetThemeColor(type)),
            (MarkDialogStaticConfig.GetMechanismNameText(mark.numberEffect), MarkDialogStaticConfig.GetThemeColor(mark.numberEffect)),
        ];
        // A feature without a name is left out. Each colour is moved 30% towards white, and its
        // hex text is cut to seven characters, the # and six digits, which leaves out any alpha.
        string text = string.Join(" · ", features.Where(feature => feature.Name != "")
            .Select(feature => $"<color={Color.Lerp(feature.Color, Color.White, 0.3f).ToHex()[..7]}>{feature.Name}</color>"));
        // The label is 300 wide under a mark of 240, so it starts 30 further left to stay centred.
        // With a pitch of 350, neighbours keep 50 between them.
        markRoot.Label("Info", (place.X - 30, place.Y + MarkSize + 36, 300, 130),
            Lettering.Name.In(Palette.Secondary).Shadowed(3).Centered.FromTop, text == "" ? "无额外效果" : text);
    }

    protected override void RefreshButtons() => confirmButton.Interactable = ArmedSlot != null;

    /// <summary>
    /// Without a reward manager the answer is false, which callers treat as no claim completed.
    /// </summary>
    private static Task<bool> CompleteClaimAsync() =>
        RewardManager.InstanceOrNull is { } rewards ? rewards.CompletePendingRewardClaimAsync() : Task.FromResult(false);

    private static async Task FlyIntoBottleAsync(SceneObject mark, RunningPanelNewCtrl screen)
    {
        Tween flight = MarkChoiceSlotCtrl.Fly(mark, screen.openDrawPileBtn.Object.Position, Ease.InQuad);
        // The shrinking takes the flight's own duration, so both end together. The bottle flashes
        // only if the sequence reports true.
        if (await new Sequence().Append(flight).Join(mark.ScaleTo(0.3f, flight.Duration).WithEase(Ease.InQuad)).Unscaled().BoundTo(mark))
            screen.FlashDrawBottle();
    }

    [Template(ForestMainUIPanels.runningChooseMarkPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<MistNumberSelectPanelCtrl>(panel =>
    {
        root.BlurredVeil(0.62f);
        SceneObject content = root.Layer("Content");
        content.Add<RiseIn>();
        content.Picture("Light", Zone.Around(600, 940, 1100, 1100), "ui/glow").Color = Palette.Brass400.WithAlpha(0.2f);
        content.Label("Title", (100, 440, 1000, 120), Lettering.Title, "选择一枚刻印");
        // Sets markRoot, which the base class needs once the panel is enabled, just as
        // RefreshButtons needs confirmButton.
        panel.LayOutOffers(content);
        panel.confirmButton = content.BrassButton(ConfirmName, (330, 1260, 540, 132), "收下", () => panel.ChooseMark().Forget());
        content.GlassButton(AbandonName, (425, 1420, 350, 108), "放弃", () => panel.AbandonSelectMark().Forget()).Sounding("UI_Cancel");
    });
}
