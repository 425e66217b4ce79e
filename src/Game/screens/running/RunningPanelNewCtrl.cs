namespace Game;

/// <summary>
/// The screen that stays open for the whole run. The rules reach it through <see cref="BattleViews.Screen"/>;
/// it hands what they say to its displays, which hold the state and the motion.
/// </summary>
public sealed partial class RunningPanelNewCtrl : BasePanel
{
    /// <summary>Above the weapon, which sinks behind the board; below trails and marks, which fly over it.</summary>
    public const int SortingOrder = 32;

    public SceneObject bottomBannerRoot = null!;
    public SpellButton spellButton = null!;
    public RefreshButton refreshButton = null!;
    public Button menuBtn = null!;
    public Button openDrawPileBtn = null!;
    public MarkBottleDrawAnimator markBottleDrawAnimator = null!;
    public TradeSign shopBtn = null!;
    public TradeSign goNextBtn = null!;
    public SceneObject shopPanelRoot = null!;
    public RunningShopPanelCtrl? shopPanel;
    public EnergyDisplay energy = null!;
    public HealthDisplay health = null!;
    public RunningCurrencyGainFeedback currencyGainFeedback = null!;
    public DamageTextDisplayController damageTextDisplay = null!;
    public RunningPanelEffect thisEffect = null!;
    public Area3FactionVsHud area3FactionHud = null!;

    private Desk desk = null!;
    private AttackGlance attackGlance = null!;
    private bool _isOpeningShop;
    private bool _isProceedingGoNext;

    // Raised with each room that is left, so that a stall that is still opening knows it has come too late.
    private int shopVisit;
    private RunningFloatingEffectUICtrl? floatingEffect;

    public override bool ReleasePrefabOnClose => false;

    public Button endTurnBtn => spellButton.button;

    public Button refreshHandBtn => refreshButton.button;

    /// <summary>The button that ends the turn also casts the spell.</summary>
    public Button magicButton => endTurnBtn;

    public AttackPlate attackPlate => desk.attackPlate;

    public SceneObject playerCrystalPos => currencyGainFeedback.crystalView.icon.Object;

    /// <summary>Where returning energy flies to.</summary>
    public SceneObject playerEnergyPos => energy.Bar.Head.Object;

    /// <summary>For when the numbers have been set without a word to their listeners, as at the start of a run.</summary>
    public void ShowAllNumbers()
    {
        currencyGainFeedback.SetBalances(crystalNum, goldNum);
        if (PlayerStatusController.InstanceOrNull is not { } player)
            return;
        attackPlate.Show(player);
        attackGlance.plate.Show(player);
        health.SetHealthPoint(player.healthPoints, player.maxHealthPoints, 0);
        RefreshEnergyPreviewUi();
    }

    public Task WaitForHealthBarAnimationComplete() => health.WaitForHealthBarAnimationComplete();

    public Task PlayPlayerHpDeathShatterAsync() => health.shatter.PlayAsync();

    /// <summary>The layer lies over all panels that are open at this moment.</summary>
    public RunningFloatingEffectUICtrl GetOrCreateFloatingEffect()
    {
        SceneObject parent = Object.Parent != null ? Object.Parent : Object;
        if (floatingEffect == null)
            floatingEffect = RunningFloatingEffectUICtrl.AddTo(parent);
        floatingEffect.Object.SiblingIndex = parent.Children.Count - 1;
        return floatingEffect;
    }

    protected override void OnCreated()
    {
        desk = Desk.Create();
        attackGlance = AttackGlance.AddTo(Object, desk);
    }

    protected override void OnEnabled()
    {
        if (BattleEffectController.InstanceOrNull is { } presenter)
            presenter.runningNewPanel = this;
        desk.Object.Active = true;
        PlayerStatusController.OnActionPointChanged += OnActionPointsChanged;
        PlayerStatusController.OnHealthPointsChanged += CelebrateHealing;
        GamePlayInfo.OnCrystalObtainAfter += OnCrystalsChanged;
        ShowAllNumbers();
        SetRefreshButtonVisible(false);
        SetEndTurnButtonVisible(false, animateOnShow: false);
    }

    protected override void OnDisabled()
    {
        PlayerStatusController.OnActionPointChanged -= OnActionPointsChanged;
        PlayerStatusController.OnHealthPointsChanged -= CelebrateHealing;
        GamePlayInfo.OnCrystalObtainAfter -= OnCrystalsChanged;
        StopAndHideTradeSignButtons();
        desk.Object.Active = false;
        if (floatingEffect != null)
            floatingEffect.Object.Destroy();
        floatingEffect = null;
    }

    protected override void OnDestroyed()
    {
        desk.Object.Destroy();
        base.OnDestroyed();
    }

    private void CelebrateHealing(float current, float max, float change)
    {
        if (change > 0)
            GetOrCreateFloatingEffect().PlayUseitemEffect(PoolTag.TreatmentIcon);
    }
}
