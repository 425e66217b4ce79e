/*
 * Shows one spirit in full and offers its next level. LayOut builds the view once; SetData then
 * stores the upgrade callback and fills the view. The upgrade itself is left to that callback: the
 * view hears of the result through SpiritCollecService.OnLevelChanged, to which it listens while
 * enabled, and draws itself again. Whoever opens it must also activate the object, which SetData
 * does not do.
 */
namespace Game;

/// <summary>One spirit from close by, and the place where it is given dust for another level.</summary>
public sealed class SpiritCollecDetailUI : SpiritDescriptionView
{
    public const string UpgradeName = "Upgrade";
    public const string BackName = "Back";

    private static readonly Color _costReadyColor = new(1, 0.9f, 0.58f);
    private static readonly Color _costLackColor = new(1, 0.48f, 0.42f);
    private static readonly Color _stateTextColor = new(0.78f, 0.84f, 0.92f, 0.96f);

    public Button upgradeButton = null!;
    public Label upgradeCostText = null!;
    public Label upgradeStateText = null!;

    private RectNode card = null!;
    private Image rarityFrame = null!;
    private Image glow = null!;
    private Slider levelBar = null!;
    private Action<long>? _onUpgrade;

    public static SpiritCollecDetailUI AddTo(SceneObject page)
    {
        SceneObject root = page.Layer("Detail");
        root.Active = false;
        return root.Add<SpiritCollecDetailUI>(detail => detail.LayOut(root));
    }

    /// <param name="onUpgrade">Called with the spirit's oid when the player asks for a level.</param>
    public void SetData(SpiritCollecData data, Action<long> onUpgrade)
    {
        // Replaces the earlier callback, so one press never asks for a level twice.
        _onUpgrade = onUpgrade;
        Refresh(data);
        ShowGlossary(data, card, GlossaryPlacement.Right);
    }

    /// <summary>
    /// Serves both the veil and the back button. It plays the cancel sound itself, which is why the
    /// button is given an empty one.
    /// </summary>
    public void ClosePanel()
    {
        AudioManager.PlaySfx("UI_Cancel");
        Object.Active = false;
    }

    /// <summary>
    /// Empties the texts and hides the lock strip, but leaves the pictures, the bar and the upgrade
    /// area as they were.
    /// </summary>
    public void Clear()
    {
        nameText.Text = rarityText.Text = levelText.Text = descriptionText.Text = "";
        lockBackground.Active = false;
    }

    protected override void OnEnabled() => SpiritCollecService.OnLevelChanged += OnLevelChanged;

    protected override void OnDisabled()
    {
        // Must pair with OnEnabled: a handler left on the static event would keep this view alive
        // and answer for a closed page, and enabling it again would add a second one.
        SpiritCollecService.OnLevelChanged -= OnLevelChanged;
        base.OnDisabled();
    }

    private void OnLevelChanged(SpiritCollecData spirit)
    {
        // Levels of other spirits are ignored. With no spirit set yet, the comparison with null
        // also differs and returns here.
        if (spirit.oid != Data?.oid)
            return;
        Refresh(spirit);
        // Punches the portrait box, not just the icon, so that picture and frame swell together.
        PressFeedback.Punch(iconImage.Object.Parent);
        PressFeedback.Punch(levelText.Object);
    }

    /// <summary>
    /// Describe goes first, because the glow takes its colour from the rarity label.
    /// </summary>
    private void Refresh(SpiritCollecData spirit)
    {
        Describe(spirit);
        rarityFrame.Show(ItemSlotUIBaseCtrl.FrameOf(ItemSlotUIBaseCtrl.ConvertSpiritRarityToItemRarity(spirit.rarity)));
        glow.Color = rarityText.Color.WithAlpha(spirit.isUnlocked ? 0.45f : 0.12f);
        // A share from 0 to 1: level 3 of 12 gives 0.25. Without the cast, whole numbers would
        // divide to 0.
        levelBar.Value = (float)spirit.level / spirit.maxLevel;
        SetupUpgradeArea(spirit);
    }

    /// <summary>
    /// Tells three captions apart: full level, too little dust, and upgrade. A spirit barred for
    /// another reason keeps the upgrade caption on a disabled button, and the state line gives the
    /// reason. With a cost of 50 and 49 owned, an upgradable spirit shows the lack and the cost in
    /// the warning colour; at 50 the button opens.
    /// </summary>
    private void SetupUpgradeArea(SpiritCollecData spirit)
    {
        long owned = InventoryLocalService.CountOf(Currencies.SpiritDustOid);
        bool isEnough = owned >= spirit.UpgradeCost;
        upgradeButton.Caption().Text = spirit.isMaxLevel ? "等级已满" : spirit.canUpgrade && !isEnough ? "材料不足" : "升级";
        upgradeButton.Interactable = spirit.canUpgrade && isEnough;
        upgradeCostText.Object.Active = spirit.canUpgrade;
        upgradeCostText.Text = $"消耗：精灵粉尘 × {spirit.UpgradeCost}  拥有：{owned}";
        upgradeCostText.Color = isEnough ? _costReadyColor : _costLackColor;
        // Shares its place with the cost line. The two conditions exclude each other, so the texts
        // never overlap.
        upgradeStateText.Object.Active = !spirit.canUpgrade && !spirit.isMaxLevel;
        upgradeStateText.Text = spirit.upgradeDisableReason;
    }

    private void LayOut(SceneObject root)
    {
        root.Veil(0.78f, ClosePanel);
        SceneObject glass = root.Glass("Card", (60, 330, 1080, 2000));
        glass.Add<RiseIn>();
        // Kept because SetData places the glossary against the card, not against the full-screen
        // layer.
        card = glass.Rect!;
        LayOutPortrait(glass);
        foreach ((int index, string icon) in BlockIcons.Index())
        {
            // A step of 182 for a height of 170 leaves gaps of 12: the blocks start at 750, 932,
            // 1114 and so on.
            SceneObject block = glass.Trim("Block", (40, 750 + index * 182, 1000, 170), "ui/well").Object;
            Label text = block.Label("Text", Zone.Inset(156, 0, 24, 0), Lettering.Card);
            effectBlocks.Add((block.Picture("Icon", (30, 37, 96, 96), icon), text));
        }
        Lettering bold = Lettering.Name.At(32).Centered;
        upgradeCostText = glass.Label("Cost", (60, 1690, 960, 60), bold);
        upgradeStateText = glass.Label("State", (60, 1690, 960, 60), bold.In(_stateTextColor));
        // Callback and spirit are read at the press, so the button can be built before either is
        // known. While the callback is null, the argument is not evaluated and Data is not
        // touched.
        upgradeButton = glass.BrassButton(UpgradeName, (270, 1770, 540, 132), "", () => _onUpgrade?.Invoke(Data!.oid))
            .Sounding("SFX_Upgrade_Magic");
        glass.RoundButton(BackName, (946, 30, 104, 104), "cancel", ClosePanel).Sounding("");
    }

    private void LayOutPortrait(SceneObject glass)
    {
        glow = glass.Picture("Glow", Zone.Around(540, 270, 720, 720), "ui/glow");
        SceneObject portrait = glass.Box("Portrait", (330, 40, 420, 420));
        iconImage = portrait.Picture("Icon", Zone.Whole);
        rarityFrame = portrait.Picture("Frame", Zone.Whole);
        nameText = glass.Label("Name", (140, 476, 800, 64), Lettering.Heading.Centered);
        rarityText = glass.Label("Rarity", (200, 550, 120, 50), Lettering.Label.Centered);
        levelBar = glass.Bar("LevelBar", (330, 560, 420, 30), "#E7B252");
        levelText = glass.Label("Level", (760, 550, 160, 50), Lettering.Name.At(36).In(Palette.Brass300).Centered);
        descriptionText = glass.Label("Description", (60, 620, 960, 110), Lettering.Story.At(34).In(Palette.Secondary).Centered);
        // Holds the padlock and the condition, so that switching this one object shows or hides
        // both.
        lockBackground = glass.Trim("Locked", (0, 2020, 1080, 140), "ui/card/#CF4A3F").Object;
        lockBackground.Picture("Padlock", (30, 30, 80, 80), CatalogCardUICtrl.Padlock);
        unlockConditionText = lockBackground.Label("Condition", Zone.Inset(130, 0, 60, 0), Lettering.Card.Centered);
    }
}
