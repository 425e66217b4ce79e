namespace Game;

/// <summary>The pictures of what a room leaves behind.</summary>
public static class DungeonDropItemCtrl
{
    /// <summary>A blessing shows its god, all else its kind.</summary>
    public static Sprite? GetDropSprite(ResolvedDropItem? drop) => drop switch
    {
        null => null,
        { Type: DropType.BUFF or DropType.PRAYER_BUFF } => GetPicture(drop.BuffType),
        _ => GetDropTypeSprite(drop.Type),
    };

    public static Sprite? GetPicture(BuffType type)
    {
        if (Enum.IsDefined(type))
            return AddressableSpriteLoader.Instance.GetSprite(type.GetPhotoPath());

        Log.Error("Unknown faction type.");
        return null;
    }

    public static Sprite? GetDropTypeSprite(DropType dropType) => AddressableSpriteLoader.Instance.GetSprite(dropType switch
    {
        DropType.MARK_ADJUST => "icon_drop_mark_adjust",
        DropType.HEAL => "icon_drop_heal",
        DropType.TRADE => "icon_drop_trade",
        DropType.EVENT => "icon_drop_event",
        _ => "icon_ex3",
    });
}
