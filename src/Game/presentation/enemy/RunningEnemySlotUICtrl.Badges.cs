/*
 * Fills the badges around an enemy: name, chains, next action, conditions and enforcement. The
 * methods write straight to their widgets and return early where the view was built without them,
 * as that of a summoned unit is. The enemy's colour is shared state: SyncColor stores it, then
 * repaints the figure, the name and the shield, which all depend on it.
 */
namespace Game;

/// <summary>Name, chains, next action and conditions.</summary>
public sealed partial class RunningEnemySlotUICtrl
{
    private const float SpentChainAlpha = 0.35f;

    public SceneObject? ChainBadgeRoot => enemyChainText == null ? null : enemyChainText.Object.Parent;

    public static Sprite GetPrepareIcon(EnemyActionType actionType) => Sprites.Get(actionType switch
    {
        EnemyActionType.Attack => "intent/attack",
        EnemyActionType.AttackIncrease => "intent/up",
        EnemyActionType.AttackDecrease => "intent/down",
        _ => "intent/unknown",
    });

    public Color GetEnemyTypeColor() => Palette.NameOf(enemyColorType);

    /// <summary>Everything that shows its colour takes the new one.</summary>
    public void SyncColor(ColorType color)
    {
        // Has to come first, since PaintName and SyncArmor below read this field and not the
        // parameter.
        enemyColorType = color;
        if (figure != null)
            figure.Wear(color);
        PaintName();
        // The last armour value goes in again only to fetch the shield sprite of the new colour.
        SyncArmor(shownArmor);
    }

    public void SetEnemyName(string enemyName)
    {
        if (enemyNameText == null || enemyName == "")
            return;
        enemyNameText.Text = enemyName;
        PaintName();
    }

    public void SyncChainCount(int chainCount)
    {
        if (enemyChainText == null)
            return;
        enemyChainText.Text = $"{chainCount}";
        // The group dims the frame and its number together; at 0 chains both stay visible at 0.35.
        ChainBadgeRoot!.GetOrAdd<CanvasGroup>().Alpha = chainCount > 0 ? 1 : SpentChainAlpha;
    }

    /// <summary>
    /// The first number is what is left and is shown as it stands; the second is only checked, so 2
    /// and 1 show 2, not 1.
    /// </summary>
    public void ReduceChainEffect(int chainCount, int reduceNum)
    {
        if (chainCount < 0 || reduceNum < 0)
            Log.Info("锁链数量不合法！");
        else
            SyncChainCount(chainCount);
    }

    /// <summary>
    /// A second break during the pop puts the badge back to rest first, or Pop would take the
    /// swollen scale as its base.
    /// </summary>
    public Task PlayChainBreakPopAsync() => IsRunning && ChainBadgeRoot is { } badge ? chainPop.Play(badge) : Task.CompletedTask;

    /// <summary>An unknown action shows only its sign; an attack of nothing hides the badge.</summary>
    public void SyncEnemyPrepare(EnemyActionType nextActionType, float nextActionValue)
    {
        if (enemyPrepareIcon == null || enemyPrepareValue == null)
            return;
        bool isKnown = nextActionType != EnemyActionType.Unknown;
        enemyPrepareIcon.Object.Parent!.Active = !isKnown || nextActionValue > 0;
        enemyPrepareIcon.Sprite = GetPrepareIcon(nextActionType);
        (isKnown ? IntentIconBesideValue : IntentIconAlone).ApplyTo(enemyPrepareIcon.Rect);
        enemyPrepareValue.Object.Active = isKnown;
        enemyPrepareValue.Text = $"{nextActionValue}";
    }

    public void SyncEnemyStatusSlot(IReadOnlyDictionary<EnemyStatusType, EnemyDescription> statusDict) =>
        ShowStatuses(statusDict.Select(status => (status.Key, status.Value.countdownValue)));

    /// <summary>Without counts.</summary>
    public void SyncEnemyStatusSlot(IEnumerable<EnemyStatusType> statuses) =>
        ShowStatuses(statuses.Select(type => (type, EnemySlotUICtrl.NoCountdown)));

    public void SetEnforcementIcon(EnforcementLevel level)
    {
        if (enforcementIcon == null)
            return;
        enforcementIcon.Object.Active = level != EnforcementLevel.None;
        enforcementIcon.Sprite = Sprites.Get(level == EnforcementLevel.SuperEnforced ? "enforced/super" : "enforced");
    }

    private void ShowStatuses(IEnumerable<(EnemyStatusType Type, int Countdown)> statuses)
    {
        if (enemyStatusSlotRoot == null)
            return;
        // The slots are built anew on each call, so their order follows the sequence and no old
        // slot has to be matched to a status.
        enemyStatusSlotRoot.Clear();
        foreach ((EnemyStatusType type, int countdown) in statuses)
            EnemySlotUICtrl.Create(enemyStatusSlotRoot, OpenEnemyInfo).SetStatusSlot(EnemyStatusIconMapping.GetIconName(type), countdown);
    }

    private void PaintName()
    {
        if (enemyNameText == null)
            return;
        Color shade = GetEnemyTypeColor();
        // Without a figure the category is not known and the plain style is used, so a boss needs
        // its figure before this runs to get the large lettering.
        bool isBoss = figure != null && figure.category == EnemyCategory.Boss;
        (isBoss ? BossNameZone : NameZone).ApplyTo(enemyNameText.Rect);
        Lettering lettering = isBoss
            ? Lettering.BossName.With(style => style with { Foot = shade }).Glowing(Palette.Of(enemyColorType).WithAlpha(0.5f))
            : Lettering.Name.At(46).In(shade).Shadowed(4).Outlined(2).Centered;
        lettering.OnOneLine.ApplyTo(enemyNameText);
    }
}
