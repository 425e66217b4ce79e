namespace Game;

/// <summary>
/// The screen that stays open for the whole run. The rules reach it through <see cref="BattleViews.Screen"/>;
/// it hands what they say to its displays, which hold the state and the motion.
/// </summary>
public sealed partial class RunningPanelNewCtrl : BasePanel
{
    /// <summary>Above the weapon, which sinks behind the board; below trails and marks, which fly over it.</summary>
    public const int SortingOrder = 32;

    public Button endTurnBtn = null!;
    public Button? refreshHandBtn;
    public SceneObject? playerCrystalPos;
    public SceneObject bottomBannerRoot = null!;
    public SpellButton spellButton = null!;
    public DamageTextDisplayController damageTextDisplay = null!;
    public Desk desk = null!;

    public override bool ReleasePrefabOnClose => false;

    protected override void OnCreated() => desk = Desk.Create();

    protected override void OnEnabled()
    {
        if (BattleEffectController.InstanceOrNull is { } presenter)
            presenter.runningNewPanel = this;
        desk.Object.Active = true;
        SetEndTurnButtonVisible(false, animateOnShow: false);
    }

    protected override void OnDisabled() => desk.Object.Active = false;

    protected override void OnDestroyed()
    {
        desk.Object.Destroy();
        base.OnDestroyed();
    }
}
