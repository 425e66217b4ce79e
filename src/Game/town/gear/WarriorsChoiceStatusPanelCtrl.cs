/*
 * Shows a plate for each type of gear and turns taps on it into purchases and refunds. Build
 * creates the entries and a purse that shows secret gems alone. OnClickUpgrade and OnClickReset
 * let WarriorsChoiceManager change the stored state, then refresh all entries, because spending or
 * regaining gems can change what the other pieces can afford. The purse needs no call from here,
 * as it listens to the inventory itself.
 */
namespace Game;

/// <summary>The fitting room: six pieces of gear to unlock, to raise, and to take apart for all that they cost.</summary>
public sealed class WarriorsChoiceStatusPanelCtrl : HousePanel
{
    private const float Gap = 24;

    /// <summary>By the number of their type.</summary>
    public List<EquipmentUIEntry> equipmentEntries = [];

    /// <summary>
    /// The type's number serves as the list index, so the types must count up from 0 without gaps.
    /// Build adds entries in the order of Enum.GetValues, which sorts by number.
    /// </summary>
    public EquipmentUIEntry FindEntry(EquipmentType type) => equipmentEntries[(int)type];

    public void RefreshAll()
    {
        if (WarriorsChoiceManager.InstanceOrNull != null)
            equipmentEntries.ForEach(entry => entry.Refresh());
    }

    public void OnClickUpgrade(EquipmentType type)
    {
        AudioManager.PlaySfx("UI_Click_Confirm");
        if (WarriorsChoiceManager.InstanceOrNull is not { } gear)
            return;
        // The stored state decides between buying level 1 and buying the next level. Either call
        // fills piece, even when it refuses, so the price can be read below.
        bool isRaised = WarriorsChoiceManager.GetStoredEquipmentState(type).IsUnlocked
            ? gear.UpgradeSlot(type, out EquipmentStatus piece)
            : gear.UnlockSlot(type, out piece);
        RefreshAll();
        if (isRaised)
        {
            AudioManager.PlaySfx("SFX_Upgrade_Magic");
            PressFeedback.Punch(FindEntry(type).iconImage.Object);
        }
        else if (piece.NextCost >= 1)
        {
            // Reached when nothing was bought although the next level costs at least 1; at a lower
            // price the tap ends with the refresh.
            AudioManager.PlaySfx("UI_Error");
            FindEntry(type).cost.FlashInsufficientCosts();
        }
    }

    public void OnClickReset(EquipmentType type)
    {
        if (WarriorsChoiceManager.InstanceOrNull is { } gear)
            gear.ResetSlot(type);
        RefreshAll();
        PressFeedback.Punch(FindEntry(type).iconImage.Object, accepted: false);
    }

    public void OnClickUpgradeByIndex(int index) => OnClickUpgrade(TypeAt(index));

    public void OnClickResetByIndex(int index) => OnClickReset(TypeAt(index));

    protected override void OnStart()
    {
        RefreshAll();
        AchievementTrigger.OnWarriorsChoiceOpened();
    }

    /// <summary>
    /// An index out of range lands on the nearest end: -1 gives Weapon and 99 gives Shoes.
    /// </summary>
    private static EquipmentType TypeAt(int index) => (EquipmentType)Math.Clamp(index, (int)EquipmentType.Weapon, (int)EquipmentType.Shoes);

    [Template(TownUIPanels.warriorsChoicePanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<WarriorsChoiceStatusPanelCtrl>(panel =>
    {
        const float Width = EquipmentUIEntry.Width, Height = EquipmentUIEntry.Height;
        HouseWords.Gear words = HouseWords.All.WarriorsChoicePanel;
        SceneObject content = root.HouseSheet(words.title, "house/smithy", panel.ClosePanel, Theme.LowBand);
        SceneObject list = content.Box("Gear", (60, 270, 1080, 3 * Height + 2 * Gap));
        GuideTarget.Attach(list, "WarriorsChoicePanel.GuideList");
        foreach (EquipmentType type in Enum.GetValues<EquipmentType>())
        {
            // Two columns, filled row by row: type 3 has remainder 1 and quotient 1, so it stands
            // in the second column of the second row. The height of the list above allows for
            // three rows and the two gaps between them.
            Zone place = ((int)type % 2 * (Width + Gap), (int)type / 2 * (Height + Gap), Width, Height);
            panel.equipmentEntries.Add(EquipmentUIEntry.AddTo(list, place, panel, type));
        }

        MoneyBalanceGemModule purse = MoneyBalanceGemModule.AddTo(content, (60, 2306, 1080, 92));
        purse.SetShowGolden(false);
        purse.SetShowOpenGem(false);
        content.Picture("ResetSign", (334, 2462, 48, 48), "icon/anticlockwise-rotation");
        content.Label("ResetHint", (396, 2460, 600, 52), Lettering.Label.In(Palette.Secondary), $"{words.reset}：{words.resetHint}");
    });
}
