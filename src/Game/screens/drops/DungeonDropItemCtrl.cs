/*
 * Finds the sprites for drops and runs the seal that can be picked up. The static methods choose a
 * picture by god or by kind and serve callers without a component. Build layers the seal in
 * neutral colours; SetItem then stores the god and, if it has a colour scheme, recolours the
 * layers and changes the picture. On contact ColliderWithBuffDropItem opens the choice of
 * blessings for the stored god and destroys the object.
 */
namespace Game;

/// <summary>The pictures of what a room leaves behind. As a component: a god's seal that lies in the world until it is picked up.</summary>
public sealed class DungeonDropItemCtrl : Component
{
    public const string Address = "DungeonDropItem";

    private const float GroundWidth = 2.5f;
    private const float GlowAlpha = 0.35f;

    /// <summary>In the order of the gods.</summary>
    private static readonly IReadOnlyList<DropItemColorScheme> dropItemColors =
    [
        Scheme("#4B3A8C", "#FFE27A", "#8FE3FF"),
        Scheme("#4A5670", "#D9E2EC", "#F0C667"),
        Scheme("#3F2A1C", "#E0A266", "#C9D27A"),
        Scheme("#8E1B1B", "#FF8A4C", "#FFC24B"),
        Scheme("#0F5A5C", "#7FE8B8", "#8FD8FF"),
        Scheme("#1E1A5A", "#A99CFF", "#7FD6FF"),
        Scheme("#3A0D3F", "#FF6FB8", "#8CFFB0"),
    ];

    public BuffType currentBuffType;
    public SpriteRenderer contentImage = null!;
    public SpriteRenderer background = null!;
    public SpriteRenderer top = null!;
    public ParticleEffect ring1 = null!;
    public ParticleEffect ring2 = null!;

    /// <summary>A blessing shows its god, all else its kind.</summary>
    public static Sprite? GetDropSprite(ResolvedDropItem? drop) => drop switch
    {
        null => null,
        { Type: DropType.BUFF or DropType.PRAYER_BUFF } => GetPicture(drop.BuffType),
        _ => GetDropTypeSprite(drop.Type),
    };

    /// <summary>
    /// Returns null on failure, after logging. A value outside the enum logs both messages, a
    /// sprite that can't be found only the second.
    /// </summary>
    public static Sprite? GetPicture(BuffType type)
    {
        if (!Enum.IsDefined(type))
            Log.Error("Unknown faction type.");
        else if (AddressableSpriteLoader.Instance.GetSprite(type.GetPhotoPath()) is { } seal)
            return seal;

        Log.Error($"Failed to load sprite for faction: {type}");
        return null;
    }

    /// <summary>
    /// Kinds without a picture of their own share icon_ex3. Blessings are sorted out earlier, in
    /// GetDropSprite, and would get that shared icon if passed here.
    /// </summary>
    public static Sprite? GetDropTypeSprite(DropType dropType) => AddressableSpriteLoader.Instance.GetSprite(dropType switch
    {
        DropType.MARK_ADJUST => "icon_drop_mark_adjust",
        DropType.HEAL => "icon_drop_heal",
        DropType.TRADE => "icon_drop_trade",
        DropType.EVENT => "icon_drop_event",
        _ => "icon_ex3",
    });

    /// <summary>Null for what is no god.</summary>
    public static DropItemColorScheme? GetColorScheme(BuffType buffType) => dropItemColors.ElementAtOrDefault((int)buffType - 1);

    /// <summary>Sets whose blessings it offers, and leaves its look alone.</summary>
    public void Init(BuffType buffType) => currentBuffType = buffType;

    public void SetPicture(Sprite? sprite) => contentImage.Sprite = sprite;

    /// <summary>Without a god it keeps the look that it has.</summary>
    public void SetItem(BuffType buffType)
    {
        Init(buffType);
        // The scheme's place in the list is the god's value less one: 1 takes the first of seven,
        // while 0 or 8 finds none. The god is stored by then, so picking up the seal still offers
        // its blessings even though its look stays.
        if (GetColorScheme(buffType) is not { } scheme)
            return;
        SetEffect(scheme);
        SetPicture(GetPicture(buffType));
    }

    public void SetEffect(DropItemColorScheme colorScheme)
    {
        background.Color = colorScheme.backgroundColor;
        // The light lies over the seal, so it takes the inner ring's colour at 0.35 opacity to let
        // the picture show through.
        top.Color = colorScheme.ringColor1.WithAlpha(GlowAlpha);
        top.Material = colorScheme.topEffect;
        ring1.Color = colorScheme.ringColor1;
        ring2.Color = colorScheme.ringColor2;
    }

    public void ClickBuffItem() => GameManager.Instance.OpenBuffSelectItem(currentBuffType, BuffLogicType.NoPrayerBuff);

    public void ColliderWithBuffDropItem()
    {
        // Comes before the destruction, while the object that holds the god is still there.
        ClickBuffItem();
        Object.Destroy();
    }

    /// <summary>
    /// All schemes made here have no top effect, so SetEffect gives the light a null material.
    /// </summary>
    private static DropItemColorScheme Scheme(Color ground, Color innerRing, Color outerRing) =>
        new(ColorType.None, ground, innerRing, outerRing, topEffect: null);

    /// <summary>A ring of light that leaves the seal every two seconds.</summary>
    private static ParticleEffect AddRing(SceneObject root, float delay) => root.At("Ring").Add<ParticleEffect>(ring =>
    {
        var wave = new ParticleLayer(Shape.Ring, 1, 0.8f * GroundWidth, 1.6f) { Growth = 1.5f, FadeIn = 0.2f };
        ring.Preset = new ParticlePreset(2, wave) { Loops = true, Delay = delay };
        ring.PlaysByItself = true;
        ring.Order = 1;
    });

    private static SpriteRenderer AddRound(SceneObject root, string name, string picture, float width, int order)
    {
        SpriteRenderer round = root.At(name).Show(Sprites.Get(picture), order);
        // Scales by the sprite's own width, so the disc comes out as wide as asked whatever the
        // picture's size: a sprite 5 wide scales by 0.5 to reach 2.5. The picture must exist,
        // since its size is read here.
        round.Object.LocalScale = new Vector2(width / round.Sprite!.Size.X);
        return round;
    }

    [Template(Address)]
    private static void Build(SceneObject root) => root.Add<DungeonDropItemCtrl>(drop =>
    {
        // The last argument is the drawing order: ground 0, rings 1, seal 2, light 3.
        drop.background = AddRound(root, "Ground", "ui/disc", GroundWidth, 0);
        drop.ring1 = AddRing(root, delay: 0);
        // Half a loop behind the first ring, so the two take turns and one leaves each second.
        drop.ring2 = AddRing(root, delay: 1);
        drop.contentImage = root.At("Seal").Show(GetPicture(BuffType.DEFAULT), 2);
        drop.top = AddRound(root, "Light", "ui/glow", 1.3f * GroundWidth, 3);
        // Must come last, as it colours the ground, the light and both rings made above. These
        // colours stay until SetItem finds a scheme.
        drop.SetEffect(Scheme("#5A6078", "#E6E9F2", "#E6E9F2"));
    });
}
