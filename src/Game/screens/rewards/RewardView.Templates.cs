/*
 * Builds the object tree of each reward kind. A template passes its root to UnderBell, or for
 * marks straight to AddView, which puts the tap handling and collider on the root and the
 * RewardView on a child named Look. The builders fill in the view's private fields, which its
 * animations in the other half of the class rely on. The numbers passed to Show are drawing orders
 * and have to fit together across the methods: the picture is 5, and the bell's glass at 9 covers
 * even the amount.
 */
namespace Game;

// One template for each kind of reward. Lengths are world units, counted from the middle of the bell's foot.
public sealed partial class RewardView
{
    /// <summary>Above the in-run screen and the blur behind the room cards.</summary>
    private const int Order = 5;
    /// <summary>
    /// The width given to a thing whatever its sprite's size; Show scales by it, so a sprite 3.72
    /// wide is drawn at half size.
    /// </summary>
    private const float ThingSize = 1.86f;
    private const float ThingHeight = 1.52f;

    [Template("RewardBuff")]
    private static void BuildBlessing(SceneObject root) => UnderBell(root, DungeonDropItemCtrl.GetPicture(BuffType.DEFAULT), Color.White);

    /// <summary>
    /// The beads hang on the content, so they float with the picture, and order 6 puts them just in
    /// front of it.
    /// </summary>
    [Template("RewardPrayerBuff")]
    private static void BuildPrayer(SceneObject root) =>
        UnderBell(root, DungeonDropItemCtrl.GetPicture(BuffType.DEFAULT), Color.White)
            .content.At("Beads").Show(Sprites.Get("prayer/beads"), 6);

    [Template("RewardGold")]
    private static void BuildGold(SceneObject root) =>
        AddAmount(UnderBell(root, Sprites.Get($"item/{Currencies.GoldOid}"), "#FFC23A"), "#FFEDB0");

    [Template("RewardCrystal")]
    private static void BuildCrystals(SceneObject root) =>
        AddAmount(UnderBell(root, Sprites.Get($"item/{Currencies.CrystalOid}"), "#5AC8FF"), Palette.Crystal);

    [Template("RewardMarkAdjust")]
    private static void BuildBalls(SceneObject root) =>
        UnderBell(root, DungeonDropItemCtrl.GetDropTypeSprite(DropType.MARK_ADJUST), "#FFB45A");

    [Template("RewardHeal")]
    private static void BuildHeal(SceneObject root) => UnderBell(root, DungeonDropItemCtrl.GetDropTypeSprite(DropType.HEAL), "#59E673");

    [Template("RewardMaterial")]
    private static void BuildMaterial(SceneObject root) =>
        UnderBell(root, DungeonDropItemCtrl.GetDropTypeSprite(DropType.MATERIAL), "#D9B07C");

    /// <summary>
    /// Without a bell or tinted lights: the bell stays null, which the lift allows for, and the
    /// lights list stays empty. The sprite is set directly rather than through Show, so it keeps
    /// its own size instead of being fitted to ThingSize.
    /// </summary>
    [Template("RewardMark")]
    private static void BuildMarks(SceneObject root)
    {
        RewardView view = AddView(root, touchSize: new Vector2(3.2f, 2.6f), touchHeight: 0, thingHeight: 0);
        AddGlow(view.Object.At("Shade", 0, -0.87f), new Vector2(4.2f, 0.95f), Color.Black.WithAlpha(0.8f), 0);
        AddGlow(view.Object.At("Glow"), new Vector2(5.9f), new Color(1, 0.94f, 0.78f, 0.34f), 1);
        view.picture.Sprite = Sprites.Get("reward/marks");
    }

    private static RewardView UnderBell(SceneObject root, Sprite? thing, Color light)
    {
        RewardView view = AddView(root, touchSize: new Vector2(2.7f, 4.1f), touchHeight: 1.5f, ThingHeight);
        SceneObject look = view.Object;
        look.At("Shadow", 0, -1.28f).Show(Sprites.Get("reward/shadow"), 0);
        // Only the alpha of this white lasts, since Light replaces the colour and keeps each
        // light's own alpha. Both lights must therefore be in the list before Light is called
        // below.
        view.lights.Add(AddGlow(look.At("Pool", 0, -0.7f), new Vector2(3, 1.1f), Color.White.WithAlpha(0.55f), 1));
        look.At("Slab").Show(Sprites.Get("reward/slab"), 2);
        // What hangs on the bell rises with it when the reward is lifted; the slab, shadow and
        // pool stay on the ground.
        SceneObject bell = view.bell = look.At("Bell");
        bell.At("Inside").Show(Sprites.Get("reward/inside"), 3);
        view.lights.Add(bell.At("Light").Show(Sprites.Get("reward/light"), 4));
        bell.At("Glass").Show(Sprites.Get("reward/glass"), 9);
        view.Show(thing);
        view.Light(light);
        return view;
    }

    private static RewardView AddView(SceneObject root, Vector2 touchSize, float touchHeight, float thingHeight)
    {
        root.Add<RewardItemClickCtrl>();
        root.Add<SortingGroup>(group => group.Order = Order);
        return root.At("Look").Add<RewardView>(view =>
        {
            // The collider sits on the root, outside the 1 / RewardScale that ShowGrown gives to
            // Look, so its measures are divided here. It has to be a box, because StepAside casts
            // it to one.
            view.touch = root.Add<BoxCollider>(box =>
            {
                box.Size = touchSize / WorldPlaces.RewardScale;
                box.Offset = new Vector2(0, touchHeight / WorldPlaces.RewardScale);
            });
            // Nested so that movements don't overwrite each other: the lift scales Thing, while
            // OnStep sets the position of Floating.
            view.thing = view.Object.At("Thing", 0, thingHeight);
            view.floating = view.thing.At("Floating");
            view.content = view.floating.At(RewardIdleAnimation.ContentName);
            view.picture = view.content.At("Picture").Show(null, 5);
            view.floating.Add<RewardIdleAnimation>();
        });
    }

    private static SpriteRenderer AddGlow(SceneObject place, Vector2 size, Color color, int order)
    {
        Sprite sprite = Sprites.Get("ui/glow");
        SpriteRenderer glow = place.Show(sprite, order);
        glow.Color = color;
        // Stretches the sprite to the wanted size: one 2 units wide gets a scale of 1.5 to cover
        // 3.
        place.LocalScale = size / sprite.Size;
        return glow;
    }

    /// <summary>
    /// The amount is read and printed once, when the template is built. The pill hangs on the view
    /// and not on the floating thing, so it stays still while the thing bobs.
    /// </summary>
    private static void AddAmount(RewardView view, Color color)
    {
        SceneObject pill = view.Object.At("Amount", 0, 0.26f);
        pill.Show(Sprites.Get("reward/amount"), 7);
        pill.At("Text").Print($"{RewardManager.CurrencyAmount}", Lettering.Number.At(44).Outlined(0).In(color), 8);
    }
}
