/*
 * Builds and fills the popup card that explains an enemy. The template makes a veil, a card and a
 * scrolling list; SetPanel then empties the list, adds one entry for each description and fits the
 * card to the result. The entries call back into the panel for their icons, which can depend on
 * the enemy's colour. While the panel is enabled it is registered with the RaycastController as a
 * popup blocker.
 */
namespace Game;

/// <summary>The card that tells what an enemy will do and what its conditions mean. A tap closes it.</summary>
public sealed class EnemyInfoPanelCtrl : DialogBase
{
    private const float Width = 1020;
    private const float Margin = 26;
    private const float RowGap = 14;

    /// <summary>A longer card scrolls.</summary>
    private const float MostHeight = 2300;

    /// <summary>The card.</summary>
    public RectNode rectTransform = null!;
    public SceneObject enemyInfoRoot = null!;
    public ColorType enemyColorType = ColorType.None;

    /// <summary>
    /// Null leaves an entry without a ground behind its icon, as sub tags and conditional triggers
    /// have it.
    /// </summary>
    public static Sprite? GetBackgroundSprite(DescriptionIconType iconType) => iconType switch
    {
        DescriptionIconType.ActionAttack or DescriptionIconType.ActionUnknown => Sprites.Get("ui/button/round"),
        DescriptionIconType.SubTag or DescriptionIconType.ConditionalTrigger => null,
        _ => Sprites.Get("ui/disc"),
    };

    /// <summary>
    /// Can be called again on an open panel, since the old entries are cleared first.
    /// </summary>
    public void SetPanel(IEnumerable<EnemyDescription> descriptionList, ColorType colorType)
    {
        // Must come before the entries are made: GetIconSprite reads it for the armor icon.
        enemyColorType = colorType;
        enemyInfoRoot.Clear();
        SetEnemyStatus(descriptionList);
        // The list's height is read on the next line, so the layout has to be brought up to date
        // first. A list 500 high gives a card of 500 + 2 * 26 = 552.
        PopupPositionUtility.ForceRebuildLayout(enemyInfoRoot.Rect);
        rectTransform.Size = new Vector2(Width, MathF.Min(enemyInfoRoot.Rect!.Height + 2 * Margin, MostHeight));
    }

    /// <summary>
    /// The range case goes by the numeric order of DescriptionIconType and then by name, so each
    /// member between ArmorUp and BreakChain needs a namesake in EnemyStatusType, or Enum.Parse
    /// throws.
    /// </summary>
    public Sprite? GetIconSprite(DescriptionIconType iconType) => iconType switch
    {
        DescriptionIconType.ActionAttack => RunningEnemySlotUICtrl.GetPrepareIcon(EnemyActionType.Attack),
        DescriptionIconType.ActionUnknown => RunningEnemySlotUICtrl.GetPrepareIcon(EnemyActionType.Unknown),
        DescriptionIconType.Defence => RunningEnemySlotUICtrl.GetArmorIcon(enemyColorType),
        DescriptionIconType.Chain => Sprites.Get("fight/chain"),
        // These are named as the conditions are, but numbered otherwise.
        >= DescriptionIconType.ArmorUp and <= DescriptionIconType.BreakChain =>
            GetDynamicStatusIcon(Enum.Parse<EnemyStatusType>($"{iconType}")),
        _ => null,
    };

    protected override void OnEnabled()
    {
        if (RaycastController.InstanceOrNull is { } taps)
            taps.AddPopupBlocker(this);
    }

    protected override void OnDisabled()
    {
        // The controller may already be gone when the panel is disabled, hence InstanceOrNull.
        if (RaycastController.InstanceOrNull is { } taps)
            taps.RemovePopupBlocker(this);
        base.OnDisabled();
    }

    private static Sprite? GetDynamicStatusIcon(EnemyStatusType statusType) =>
        EnemyStatusIconMapping.GetIconName(statusType) is { } address ? Sprites.Get(address) : null;

    [Template(ForestMainUIPanels.enemyInfoPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<EnemyInfoPanelCtrl>(panel =>
    {
        root.Veil(0.35f, panel.Dismiss);
        // The card is a button as well as the veil, so a tap on either one dismisses the panel.
        SceneObject card = root.Plate("Card", (0, 0, Width, Width), "ui/sheet").Object.AsButton(panel.Dismiss).Sounding("").Object;
        panel.rectTransform = card.Rect!;
        panel.enemyInfoRoot = ScrollView.Build(card.Box("List", Zone.Inset(Margin))).Content.Object;
        panel.enemyInfoRoot.Add<VerticalLayout>(column => column.Spacing = RowGap);
        root.Add<RiseIn>(rise =>
        {
            rise.distance = 0;
            rise.seconds = 0.14f;
        });
    });

    private void Dismiss()
    {
        AudioManager.PlaySfx("UI_Cancel");
        Object.Destroy();
    }

    private void SetEnemyStatus(IEnumerable<EnemyDescription> descriptionList)
    {
        foreach (EnemyDescription entry in descriptionList)
            EnemyInfoUICtrl.AddTo(enemyInfoRoot, Width - 2 * Margin).InitEnemyInfoSlot(entry, this);
    }
}
