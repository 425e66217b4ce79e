namespace Game;

/// <summary>
/// What the player sees of an enemy or of a summoned unit. Its owner pushes every change into it; it reads no state of the game.
/// A summoned unit's view has only a bar, so every other part may be missing.
/// </summary>
public sealed partial class RunningEnemySlotUICtrl : Component
{
    private const float UnattackableDimFactor = 0.6f;

    public SpriteRenderer? spriteRenderer;
    public Color defaultSpriteColor = Color.White;

    /// <summary>The default dissolve when absent.</summary>
    public Material? fadeMaterial;

    /// <summary>All plates, badges and warnings.</summary>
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
    public Image? enemyPrepareIcon;
    public Label? enemyPrepareValue;
    public SceneObject? enemyStatusSlotRoot;

    /// <summary>Left, middle, right.</summary>
    public List<SceneObject> WarningList = [];

    /// <summary>Holds the numbers and shards that fly off it, and stands where the numbers begin.</summary>
    public SceneObject? getHurtShowRoot;

    public ColorType enemyColorType = ColorType.None;
    public List<EnemyDescription> infoData = [];
    public bool isInfoAvailable;

    private readonly Queue<PendingHitPresentation> pendingHitPresentations = [];
    private readonly Pop actionPop = new(seconds: 0.2f, swell: 0.08f, hop: 0.08f);
    private readonly Pop chainPop = new(seconds: 0.2f, swell: 0.18f, hop: 14);
    private Routine? hitPresentation;
    private Tween? armorPunch;
    private EnemyFigure? figure;
    private float shownArmor;
    private bool hasHadArmor;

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

    /// <summary>A summoned unit shows no name; its picture reels from hits as an enemy's does.</summary>
    public void InitChildUI(SpriteRenderer? icon, float maxHp, float finalHp)
    {
        spriteRenderer = icon;
        SyncHP(maxHp, finalHp, 0);
    }

    /// <summary>Darkens the figure while something shields it.</summary>
    public void SetUnattackableDim(bool on)
    {
        float light = on ? UnattackableDimFactor : 1;
        if (spriteRenderer != null)
            spriteRenderer.Color = defaultSpriteColor * new Color(light, light, light);
    }

    // TODO: the panel that explains an enemy's next action and conditions; it shows infoData once isInfoAvailable is set.
    public void OpenEnemyInfo() { }

    public void RefreshEnemyInfoPanel() { }

    protected override void OnStart() => BindFigure();

    protected override void OnDisabled()
    {
        pendingHitPresentations.Clear();
        actionPop.Reset();
    }

    // The figure comes with the enemy's own template, which is hung under the unit after the view was created.
    private void BindFigure()
    {
        if (figure != null || Object.GetInChildren<EnemyFigure>() is not { } own)
            return;
        (figure, spriteRenderer, defaultSpriteColor) = (own, own.icon, own.icon.Color);
    }
}
