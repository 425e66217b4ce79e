namespace Game;

/// <summary>
/// What the player sees of an enemy or of a summoned unit. Its owner pushes every change into it; it reads no state of the game.
/// A summoned unit's view has only a bar, so every other part may be missing.
/// </summary>
public sealed partial class RunningEnemySlotUICtrl : Component
{
    private const float UnattackableDimFactor = 0.6f;
    private const float BeatenDimFactor = 0.4f;
    private const float ActionPopDuration = 0.2f;
    private const float ActionPopScaleAmount = 0.08f;
    private const float ActionPopJumpHeight = 0.08f;
    private const float ChainPopDuration = 0.2f;
    private const float ChainPopScaleAmount = 0.18f;

    /// <summary>In pixels of the plates.</summary>
    private const float ChainPopJumpHeight = 14;

    public SpriteRenderer? spriteRenderer;
    public Color defaultSpriteColor = Color.White;

    /// <summary>The default dissolve when absent.</summary>
    public Material? fadeMaterial;

    /// <summary>Name, bar and all badges.</summary>
    public CanvasGroup? plates;

    /// <summary>The plates that a hit jolts.</summary>
    public RectNode? uiShakeRoot;
    public Label? enemyNameText;
    public Image? enforcementIcon;
    public SliderBarEffectCtrl? sliderCtrl;
    public Label? enemyHpText;
    public Image? enemyArmorImage;
    public Label? enemyArmorText;
    public Label? enemyChainText;
    public CanvasGroup? intent;
    public Image? enemyPrepareIcon;
    public Label? enemyPrepareValue;
    public SceneObject? enemyStatusSlotRoot;

    /// <summary>Left, middle, right.</summary>
    public List<SceneObject> WarningList = [];

    /// <summary>Holds the numbers and shards that fly off it, and stands where the numbers begin.</summary>
    public SceneObject? getHurtShowRoot;

    public ColorType enemyColorType = ColorType.None;
    public List<EnemyDescription> infoData = [];

    /// <summary>Until its owner has described it, taps on it are ignored.</summary>
    public bool isInfoAvailable;
    public EnemyInfoPanelCtrl? enemyInfoPanel;

    private readonly Queue<PendingHitPresentation> pendingHitPresentations = [];
    private readonly Pop actionPop = new(ActionPopDuration, ActionPopScaleAmount, ActionPopJumpHeight);
    private readonly Pop chainPop = new(ChainPopDuration, ChainPopScaleAmount, ChainPopJumpHeight);
    private Routine? hitPresentation;
    private Tween? armorPunch;
    private Tween? collapse;
    private EnemyFigure? figure;
    private float shownArmor;
    private bool hasHadArmor;
    private bool isShielded;
    private bool isBeaten;
    private bool isOpeningEnemyInfo;
    private bool isEnemyInfoRequested;
    private float lastOpenPointerX;

    /// <summary>The figure's colour between flashes: darker while it is shielded or beaten.</summary>
    public Color FigureColor
    {
        get
        {
            float light = float.Lerp(isShielded ? UnattackableDimFactor : 1, BeatenDimFactor, figure == null ? 0 : figure.Slumped);
            return defaultSpriteColor * new Color(light, light, light);
        }
    }

    public void InitUI(ColorType enemyColor, string enemyName, int chainNum, float maxHp, float finalHp, float armor,
        IReadOnlyDictionary<EnemyStatusType, EnemyDescription> statusDict, List<EnemyDescription> dataDescription,
        EnemyActionType nextActionType, float nextActionValue, EnforcementLevel enforcement)
    {
        BindFigure();
        enemyColorType = enemyColor;
        infoData = dataDescription;
        SyncArmor(armor);
        SyncHP(maxHp, finalHp, 0);
        SetEnemyName(enemyName);
        SyncEnemyPrepare(nextActionType, nextActionValue);
        SyncChainCount(chainNum);
        SyncEnemyStatusSlot(statusDict);
        SetEnforcementIcon(enforcement);
    }

    /// <summary>A summoned unit shows only its bar.</summary>
    public void InitChildUI(float maxHp, float finalHp) => SyncHP(maxHp, finalHp, 0);

    /// <summary>Lets a summoned unit's picture reel from hits as an enemy's does.</summary>
    public void WireChildHitFeedback(SpriteRenderer? icon)
    {
        spriteRenderer = icon;
        defaultSpriteColor = icon == null ? Color.White : icon.Color;
    }

    /// <summary>Darkens the figure while something shields it.</summary>
    public void SetUnattackableDim(bool on)
    {
        isShielded = on;
        LightFigure();
    }

    protected override void OnStart() => BindFigure();

    protected override void OnDisabled()
    {
        CloseEnemyInfo();
        pendingHitPresentations.Clear();
        actionPop.Reset();
        chainPop.Reset();
    }

    private void LightFigure()
    {
        if (spriteRenderer != null)
            spriteRenderer.Color = FigureColor;
    }

    // The figure comes with the enemy's own template, which is hung under the unit after the view was created.
    private void BindFigure()
    {
        if (figure != null || Object.GetInChildren<EnemyFigure>() is not { } own)
            return;
        figure = own;
        spriteRenderer = own.icon;
        defaultSpriteColor = own.icon.Color;
    }
}
