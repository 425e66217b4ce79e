using System.Collections;

namespace Game;

/// <summary>
/// The energy bar and the line below it. While the player arranges marks they foretell the turn's settlement;
/// when the turn ends they act it out, before the battle pays it.
/// </summary>
public sealed class EnergyDisplay : Component
{
    /// <summary>The line stands centred below the row. One that would touch the medallion uses this room at its right instead.</summary>
    private const float SummaryReserve = 120;

    /// <summary>All that is seen; the tutorial hides it until energy has been explained.</summary>
    private SceneObject visual = null!;
    private EnergyRecoveryFlyController flyers = null!;

    private bool showsDetails;
    private (int Spend, int Energy, int Health)? lastConsequence;

    /// <summary>The bar as it will stand after the settlement that is under way.</summary>
    private LayeredEnergyBarState? settled;

    public EnergyFlameStageController Bar { get; private set; } = null!;

    public Label Summary { get; private set; } = null!;

    /// <summary>From the end of the player's turn until the next one.</summary>
    public bool IsAttacking { get; private set; }

    /// <summary>From the start of the settlement's motion until the battle has paid.</summary>
    public bool IsSettling => settled is not null;

    private static bool HasHiddenCurrentMistNumber =>
        MarkDeckService.InstanceOrNull is { } deck
        && deck.GetCurrentMarks().Any(mark => mark != null && mark.Get<MistNumber>() is { isVisible: false });

    /// <summary>At its place on a parent that is as large as the page.</summary>
    public static EnergyDisplay AddTo(SceneObject page)
    {
        SceneObject root = page.Box(nameof(EnergyDisplay), Zone.Whole);
        SceneObject visual = root.Box("EnergyVisual", Zone.Whole);
        var bar = visual.Box("EnergyPointRow", (242, 2274, 692, 44)).Add<EnergyFlameStageController>();
        var flyers = visual.Add<EnergyRecoveryFlyController>(one => one.bar = bar);
        Lettering lettering = Lettering.Name.At(Lettering.SmallestSize).Centered.OnOneLine.With(style => style with { MinSize = 26 });
        Label summary = visual.Label("EnergySummaryText", (340, 2320, 616, 44), lettering, EnergySummary.Unknown);
        GuideTarget.Attach(visual.Box("EnergyFrame", (242, 2274, 692, 88)), "RunningPanelNew.GuideEnergy");
        TutorialBindPoint.AddTo(visual, TutorialBindTarget.Energy, TutorialLockKey.Energy);
        return root.Add<EnergyDisplay>(display =>
        {
            display.visual = visual;
            display.flyers = flyers;
            display.Bar = bar;
            display.Summary = summary;
        });
    }

    /// <summary>From the battle as it stands; nothing without a player.</summary>
    public static EnergyPreviewData CalculateEnergyPreviewData()
    {
        if (PlayerStatusController.InstanceOrNull is not { } player)
            return default;
        EnergyBill bill = BattleController.GetEnergyBill();
        if (BattleController.IsMerchantMarkContainerActive())
            return EnergyPreviewData.InCrystals(bill, GamePlayInfo.Current.CrystalCount);

        BattleController.GetCostlyPreviousUsedMarksSum(out int previousSum, out bool hasPrevious);
        return EnergyPreviewData.InEnergy(bill, player.actionPoint, player.maxActionPoint) with
        {
            CostlyPreviousSum = hasPrevious && BattleController.IsCostlyMarkContainerActive() ? previousSum : null,
        };
    }

    /// <summary>The largest number in the hand. Unlike the battle's count it is rounded, and a mark that is dragged counts too.</summary>
    public static int GetExpectedRecoveryFromUnequippedMarks() =>
        MarkDeckService.InstanceOrNull is { } deck ? LargestOf(deck.GetHandMistNumbers()) : 0;

    /// <summary>The largest number in the slots, rounded.</summary>
    public static int GetExpectedConsumeFromEquippedMarks() =>
        WeaponManager.InstanceOrNull is { } weapons ? LargestOf(weapons.GetAllEquippedMarks().Values) : 0;

    /// <summary>Once the turn is ended there is nothing to foretell, however the marks move.</summary>
    public void SetAttacking(bool attacks)
    {
        IsAttacking = attacks;
        showsDetails &= !attacks;
    }

    /// <summary>The marks lie differently. With a punch, a cost that has changed jumps out at the player.</summary>
    public void Foretell(bool punchesCost = false)
    {
        if (IsAttacking)
            return;
        showsDetails = true;
        RefreshEnergyPreviewUi(punchesCost);
    }

    public void RefreshEnergyPreviewUi(bool punchesCost = false)
    {
        if (!visual.ActiveInHierarchy || IsSettling)
            return;
        if (PlayerStatusController.InstanceOrNull == null)
        {
            Bar.RenderLayeredBar(default);
            Say(EnergySummary.Unknown);
            return;
        }
        RenderEnergyPreview(CalculateEnergyPreviewData(), punchesCost);
    }

    public Task PlaySettlementAsync()
    {
        EnergyPreviewData preview = CalculateEnergyPreviewData();
        var state = LayeredEnergyBarState.Of(preview);
        settled = LayeredEnergyBarState.Holding(preview.FinalAp, preview.IsCrystalMode);
        return Bar.PlayLayeredSettlementAsync(state, step => Say(EnergySummary.BuildSettlementAnimText(step)),
            PlayEnergyRecoveryFlyCoroutine(state));
    }

    /// <summary>The battle has paid.</summary>
    public void CloseSettlement()
    {
        showsDetails = false;
        if (settled is not { } state)
        {
            RefreshEnergyPreviewUi();
            return;
        }
        settled = null;
        Bar.RenderLayeredBar(state);
        Say(EnergySummary.Plain(CalculateEnergyPreviewData()));
    }

    protected override void OnEnabled()
    {
        PlayerStatusController.OnActionPointChanged += OnActionPointChangedHandler;
        GamePlayInfo.OnCrystalObtainAfter += OnCrystalsChanged;
        RefreshEnergyPreviewUi();
    }

    protected override void OnDisabled()
    {
        PlayerStatusController.OnActionPointChanged -= OnActionPointChangedHandler;
        GamePlayInfo.OnCrystalObtainAfter -= OnCrystalsChanged;
        showsDetails = false;
        lastConsequence = null;
        settled = null;
        CostPunch.Stop(Summary);
    }

    private static int LargestOf(IEnumerable<MistNumber> marks) => marks.Select(mark => (int)MathF.Round(mark.finalValue)).Append(0).Max();

    private void OnActionPointChangedHandler(int current, int max, int change) => RefreshEnergyPreviewUi();

    private void OnCrystalsChanged(DropType money, float balance, float change) => RefreshEnergyPreviewUi();

    private void RenderEnergyPreview(EnergyPreviewData preview, bool punchesCost)
    {
        if (!showsDetails || HasHiddenCurrentMistNumber)
        {
            Bar.MoveTo(LayeredEnergyBarState.Holding(preview.CurrentAp, preview.IsCrystalMode));
            Say(showsDetails ? EnergySummary.Veiled(preview) : EnergySummary.Plain(preview));
            return;
        }
        Bar.MoveTo(LayeredEnergyBarState.Of(preview));
        Say(EnergySummary.BuildDetailedEnergySummary(preview));
        if (punchesCost && preview.Cost > 0 && preview.Consequence != lastConsequence)
            CostPunch.Play(Summary);
        lastConsequence = preview.Consequence;
    }

    private void Say(string text)
    {
        if (Summary.Text == text)
            return;
        CostPunch.Stop(Summary);
        Summary.Text = text;
        Summary.Margins = default;
        Summary.Margins = new Edges(0, 0, Math.Clamp(Summary.Rect.Width - Summary.PreferredSize().X, 0, SummaryReserve), 0);
    }

    private IEnumerator PlayEnergyRecoveryFlyCoroutine(LayeredEnergyBarState state) => flyers.Play(
        BattleController.GetActionPointRecoveryContributors(), state.GainUnits,
        EnergyFlameStageController.EstimateLayeredGreenConvertDuration(state));
}
