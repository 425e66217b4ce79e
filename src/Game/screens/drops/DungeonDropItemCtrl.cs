namespace Game;

/// <summary>The pictures of what a room leaves behind. As a component: a god's seal that lies in the world until it is picked up.</summary>
public sealed class DungeonDropItemCtrl : Component
{
    public const string Address = "DungeonDropItem";

    public BuffType currentBuffType;
    public SpriteRenderer contentImage = null!;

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

    /// <summary>Without a god it keeps the picture that it has.</summary>
    public void SetItem(BuffType buffType)
    {
        currentBuffType = buffType;
        if (buffType != BuffType.DEFAULT && Enum.IsDefined(buffType))
            contentImage.Sprite = GetPicture(buffType);
    }

    public void ClickBuffItem() => GameManager.Instance.OpenBuffSelectItem(currentBuffType, BuffLogicType.NoPrayerBuff);

    public void ColliderWithBuffDropItem()
    {
        ClickBuffItem();
        Object.Destroy();
    }

    [Template(Address)]
    private static void Build(SceneObject root) => root.Add<DungeonDropItemCtrl>(drop =>
    {
        root.At("Light").Show(Sprites.Get("ui/glow"), 0).Color = Palette.Brass300.WithAlpha(0.5f);
        drop.contentImage = root.At("Seal").Show(GetPicture(BuffType.DEFAULT), 1);
    });
}
