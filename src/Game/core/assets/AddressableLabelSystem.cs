/*
 * Holds the catalog's labels as enum members and turns them into text. The text is the member's
 * own name, so renaming a member changes the label that is asked for.
 */
namespace System.Service;

/// <summary>The labels of the catalog. A label's text is its name.</summary>
public static class AddressableLabelSystem
{
    public enum Label
    {
        Shared, Environments, Audios, Texture, Animator, Materials,
        LoginPanel, TemplatePanel, HallPanel, PlayerRoomPanel, RunningPanel, TownPanel, WorkshopPanel,
        DungeonRunningPics, DungeonEntrancePics, MyRoomPics, ItemPics, LoginPics, DungeonRoomPics, SpritePics, WorkshopPics,
        EnemyThirdParty, GeneralThirdParty, DropItemThirdParty,
        DropItemPrefab, ForestScenePrefab, ConsumeItemPrefab, GeneralPrefab, WeaponPrefab, DungeonEnvironmentPrefab,
        NormalEnemyPrefab, BossEnemyPrefab,
        SO_Buff, SO_Equipment, SO_DungeonDropItem, SO_Dungeon, SO_Consumable, SO_Room, SO_Material, SO_UISetting, SO_Pool,
        Thunder_Buff, Hunter_Buff, War_Buff, Fire_Buff, Chaos_Buff, Nourish_Buff, Space_Buff,
    }

    /// <summary>
    /// Built once from all members but these three, so a new label joins the list unless it is
    /// excluded here.
    /// </summary>
    public static IReadOnlyList<string> DefaultDownloadLabels { get; } =
        [.. Enum.GetValues<Label>().Except([Label.Shared, Label.Audios, Label.ForestScenePrefab]).Select(GetLabelString)];

    /// <summary>
    /// Enum.GetName gives null for a number that no member has, and that ends in the exception.
    /// </summary>
    public static string GetLabelString(Label label) => Enum.GetName(label) ?? throw new ArgumentException($"未配置的标签枚举: {label}");
}
