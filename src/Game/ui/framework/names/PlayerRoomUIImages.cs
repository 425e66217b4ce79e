/*
 * Keeps the warehouse's picture addresses as compile-time constants, so that code picks a picture
 * by its role while the numbering of the addresses stays in one place.
 */
namespace KelmoroUIFrameWork;

/// <summary>Picture addresses of the warehouse.</summary>
public static class PlayerRoomUIImages
{
    /// <summary>
    /// In the four pairs of type buttons the ending 1 is the active look and 2 the inactive one.
    /// </summary>
    public const string typeButtonEquipActive = "image_myhome_warehouse_primaryclassification_equip_1";
    public const string typeButtonEquipInactive = "image_myhome_warehouse_primaryclassification_equip_2";
    public const string typeButtonConsumActive = "image_myhome_warehouse_primaryclassification_consumables_1";
    public const string typeButtonConsumInactive = "image_myhome_warehouse_primaryclassification_consumables_2";
    public const string typeButtonMatActive = "image_myhome_warehouse_primaryclassification_material_1";
    public const string typeButtonMatInactive = "image_myhome_warehouse_primaryclassification_material_2";
    public const string typeButtonInfoActive = "image_myhome_warehouse_primaryclassification_information_1";
    public const string typeButtonInfoInactive = "image_myhome_warehouse_primaryclassification_information_2";
    /// <summary>
    /// The endings 1 to 5 follow the order from common to legendary, and the divider lines below
    /// use the same numbers, so an epic item takes 4 in both.
    /// </summary>
    public const string itemBGCommon = "image_myhome_warehouse_prop_bg_1";
    public const string itemBGGood = "image_myhome_warehouse_prop_bg_2";
    public const string itemBGRare = "image_myhome_warehouse_prop_bg_3";
    public const string itemBGEpic = "image_myhome_warehouse_prop_bg_4";
    public const string itemBGLegendary = "image_myhome_warehouse_prop_bg_5";
    public const string itemDividerLineCommon = "image_myhome_warehouse_divider_1";
    public const string itemDividerLineGood = "image_myhome_warehouse_divider_2";
    public const string itemDividerLineRare = "image_myhome_warehouse_divider_3";
    public const string itemDividerLineEpic = "image_myhome_warehouse_divider_4";
    public const string itemDividerLineLegendary = "image_myhome_warehouse_divider_5";
    /// <summary>
    /// Has the same value as itemBGCommon and differs from its neighbours' names only by letter
    /// case, which C# tells apart; a new address for that picture must be entered in both.
    /// </summary>
    public const string itemBg = "image_myhome_warehouse_prop_bg_1";
    public const string mailDefaultAvatar = "image_myhome_warehouse_email_avatar_default";
    public const string mailAvatarOfficial = "image_myhome_warehouse_email_avatar_official";
    public const string mailAvatarNpc1 = "image_myhome_warehouse_email_avatar_npc1";
    public const string mailAvatarNpc2 = "image_myhome_warehouse_email_avatar_npc2";
    public const string mailAvatarNpc3 = "image_myhome_warehouse_email_avatar_npc3";
}
