/*
 * Shows one achievement as a row and lets the player claim its reward. AddTo only builds the
 * nodes; Setup has to follow, as it stores Data and picks the locked or the unlocked look. Both
 * looks are made of the same three steps: Describe, SetRewardVisible and ShowStatus. A successful
 * claim feeds the data it gets back through Setup again and then raises Claimed.
 */
namespace Game;

/// <summary>One achievement in the list: how far it is, what it pays, and the button that claims it.</summary>
public sealed class AchievementPieceUI : Component
{
    public const string OrangeColorTag = "<color=#FF8800>";
    public const string ColorEndTag = "</color>";

    public Label titleText = null!;
    public Label descText = null!;
    public Label statusText = null!;
    public ItemSlotUIBaseCtrl rewardSlot = null!;
    public Button claimBtn = null!;

    private Image frameImage = null!;
    private Image iconFrameImage = null!;
    private Image iconImage = null!;
    private Image claimGlow = null!;
    private SceneObject doneMark = null!;

    /// <summary>
    /// Raised only after a successful claim, when the row already shows its new state.
    /// </summary>
    public event Action? Claimed;

    public AchievementData Data { get; private set; } = null!;

    public static AchievementPieceUI AddTo(SceneObject list)
    {
        Image frame = list.Plate("Achievement", (0, 0, 1080, 230), "achievement/Locked/row");
        SceneObject root = frame.Object;
        root.Add<LayoutElement>(element => element.PreferredHeight = 230);
        return root.Add<AchievementPieceUI>(row =>
        {
            row.frameImage = frame;
            row.claimGlow = root.Picture("Glow", Zone.Around(109, 115, 290, 290), "ui/glow");
            row.iconFrameImage = root.Picture("IconFrame", (24, 30, 170, 170));
            row.iconImage = root.Picture("Icon", Zone.Around(109, 115, 146, 146));
            row.titleText = root.Label("Title", (220, 24, 540, 54), Lettering.Name.OnOneLine.Shrinking);
            row.descText = root.Label("Description", (220, 82, 540, 88), Lettering.Card.At(32).In(Palette.Secondary).FromTop);
            row.statusText = root.Label("Status", (220, 172, 540, 42), Lettering.Label);
            row.rewardSlot = ItemSlotUIBaseCtrl.AddTo<ItemSlotUIBaseCtrl>(root, "Reward", (772, 58, 114, 114));
            row.claimBtn = root.BrassButton("Claim", (906, 64, 156, 102), "领取", row.OnClaimReward).Sounding("");
            row.doneMark = root.Picture("Done", Zone.Around(984, 115, 76, 76), "flat/check-mark #F6DC9A").Object;
        });
    }

    /// <summary>Asking for a style has its pictures drawn in the background.</summary>
    public static void PreloadStyles()
    {
        // The returned styles are dropped; only the requests for their sprites matter here.
        StyleNamed("Locked");
        foreach (AchievementRarity rarity in Enum.GetValues<AchievementRarity>())
            StyleOf(rarity);
    }

    public void Setup(AchievementData data)
    {
        Data = data;
        if (data.isUnlocked)
            SetVisualUnlocked();
        else
            SetVisualLocked();
    }

    public void SetVisualLocked()
    {
        // A hidden achievement must not betray its steps. Others that count progress wear the
        // style of their rarity and show, say, 3/10, while the rest look plainly locked.
        bool showsSteps = !Data.isHidden && Data.IsProgressAchievement;
        Describe(showsSteps ? StyleOf(Data.rarity) : StyleNamed("Locked"), isSecret: Data.isHidden);
        // Hiding the reward is a separate choice from hiding the achievement, so a secret row may
        // still show what it pays.
        SetRewardVisible(!Data.isHiddenReward);
        ShowStatus(showsSteps ? $"{OrangeColorTag}{Data.currentStep}{ColorEndTag}/{Data.maxStep}" : "未解锁", canClaim: false, isDone: false);
    }

    public void SetVisualUnlocked()
    {
        // Once unlocked, the text and the reward are revealed, whatever was hidden before.
        Describe(StyleOf(Data.rarity), isSecret: false);
        SetRewardVisible(true);
        // An unlocked row is either claimable, with button and glow, or finished, with the check
        // mark in their place.
        ShowStatus(Data.IsClaimable ? $"{OrangeColorTag}可领取{ColorEndTag}" : "已完成", Data.IsClaimable, isDone: !Data.IsClaimable);
    }

    /// <summary>
    /// A value outside the enum falls back to Legendary, so that a style is found for any number in
    /// the data.
    /// </summary>
    private static AchievementRarityConfig StyleOf(AchievementRarity rarity) =>
        StyleNamed(AchievementRarityStyle.Get(Enum.IsDefined(rarity) ? rarity : AchievementRarity.Legendary).Label);

    private static AchievementRarityConfig StyleNamed(string name)
    {
        return new AchievementRarityConfig(name, Of("row"), Of("ring"), Of("Battle"), Of("Collect"), Of("Narrative"));

        Sprite Of(string piece) => Sprites.Get($"achievement/{name}/{piece}");
    }

    private void OnClaimReward()
    {
        // Null means that nothing was paid: the row stays as it is and Claimed isn't raised.
        if (AchievementService.ClaimReward(Data.id) is not { } paid)
        {
            AudioManager.PlaySfx("UI_Error");
            return;
        }
        AudioManager.PlayBeat("SFX_Reward_Get");
        // Must precede the punch, because it is Setup that switches the check mark on once the
        // reward is no longer claimable.
        Setup(paid);
        PressFeedback.Punch(doneMark);
        if (rewardSlot.currentItem is { } reward)
            UiPresentTool.showFloatingPopup(rewardSlot.Object, $"{reward.ObjectName} +{reward.collapseNum}", topMost: true);
        Guard.Run(Claimed);
    }

    /// <summary>
    /// For a secret, question marks replace title and description, the ring becomes the hidden one
    /// and the icon is left out.
    /// </summary>
    private void Describe(AchievementRarityConfig style, bool isSecret)
    {
        frameImage.Sprite = style.frameSprite;
        iconFrameImage.Show(isSecret ? Sprites.Get("achievement/hidden") : style.iconFrameSprite);
        iconImage.Show(isSecret ? null : style.GetIcon(Data.iconType));
        titleText.Text = isSecret ? "????" : Data.title;
        descText.Text = isSecret ? "???????????????" : Data.description;
    }

    private void SetRewardVisible(bool allow)
    {
        // The first entry of rewards is read only when HasReward holds and the slot may be seen.
        rewardSlot.Object.Active = allow && Data.HasReward;
        // The slot is filled the first time it is shown, so the second Setup after a claim keeps
        // the item already there.
        if (rewardSlot.Object.Active && rewardSlot.currentItem is null)
            rewardSlot.InitItemSlot(InventoryService.ParseToItemSO(Data.rewards[0].itemOid, useable: true, Data.rewards[0].count));
    }

    private void ShowStatus(string status, bool canClaim, bool isDone)
    {
        statusText.Text = status;
        claimBtn.Interactable = canClaim;
        // A locked row keeps its button in sight but not pressable. Only a finished one hides it,
        // and the check mark appears at the same middle: 906 + 156 / 2 = 984.
        claimBtn.Object.Active = !isDone;
        doneMark.Active = isDone;
        claimGlow.Object.Active = canClaim;
        claimGlow.Color = AchievementRarityStyle.Get(Data.rarity).Color.WithAlpha(0.5f);
    }
}
