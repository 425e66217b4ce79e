/*
 * Puts samples of materials, buttons, controls, marks, rarities, items and enemies on a single
 * page and takes one picture of it. Each section method draws at fixed heights of its own, so a
 * section that grows must be checked against the one below it. Most samples go through Show, which
 * draws a picture at its zone's size, writes a name below and returns the object, so that a caller
 * can lay words over it.
 */
namespace Game;

/// <summary>Materials, controls and picture recipes on one page.</summary>
public sealed class SheetScene : ScreenScene
{
    private static readonly Lettering caption = Lettering.Note.Centered;

    protected override void Build()
    {
        Step("lay out the sheet", () =>
        {
            Page.Piece("ui/table");
            Page.Label("Title", (0, 30, 1200, 120), Lettering.Title, GameSetup.Title);
            Matter();
            Buttons();
            Controls();
            Marks();
            Rarities();
            Items();
            Enemies();
        });
        Picture("sheet");
    }

    /// <summary>
    /// The rule lies at about half the height of the 52 high label and ends at 168 + 972 = 1140,
    /// the right edge that most rows below keep to as well.
    /// </summary>
    private static void Heading(float y, string text)
    {
        Page.Label("Heading", (60, y, 300, 52), Lettering.Name.In(Palette.Brass300).Shadowed(3), text);
        Page.Rule(168, y + 25, 972);
    }

    /// <summary>A picture drawn for exactly its zone, with words in it or a name below it.</summary>
    private static SceneObject Show(string address, Zone zone, string name = "", Color? color = null)
    {
        Image picture = Page.Picture(address, zone);
        // Fetched once more with the zone's width and height, to get the picture made for this
        // size. The name's label is 60 wider than the zone, so that a name may be broader than its
        // picture.
        picture.Sprite = Sprites.Get(address, zone.Width, zone.Height);
        Page.Label("Name", (zone.X - 30, zone.Y + zone.Height + 8, zone.Width + 60, 44), caption.In(color ?? Palette.Secondary), name);
        return picture.Object;
    }

    private static void Matter()
    {
        Heading(160, "材质");
        (string, string)[] matter =
            [("ui/card", "墨玻璃"), ("ui/parchment", "羊皮纸"), ("ui/cork", "软木"), ("ui/brass", "黄铜"), ("ui/wax", "封蜡"), ("ui/leather", "皮革")];
        // Six swatches of 150, set 186 apart, end at 60 + 5 * 186 + 150 = 1140.
        foreach ((int i, (string address, string name)) in matter.Index())
            Show(address, (60 + i * 186, 226, 150, 150), name);
    }

    private static void Buttons()
    {
        Heading(446, "按钮");
        (string, string)[] states = [("", "常态"), ("/hover", "悬停"), ("/pressed", "按下"), ("/armed", "选中"), ("/disabled", "停用")];
        // The states are suffixes of the picture's address, the empty one being the normal look.
        Lettering onGlass = Lettering.Label.At(36).Shadowed();
        (string, string, Lettering)[] looks = [("brass", "出发", Lettering.Name.Engraved), ("glass", "返回", onGlass), ("wax", "出售", onGlass)];
        foreach ((int column, (string state, string name)) in states.Index())
        {
            // Only the bottom row passes the state's name on, so it stands once below each column.
            // A disabled button loses its lettering's shadow and takes a duller colour, which
            // differs between brass and the other two.
            foreach ((int row, (string look, string text, Lettering lettering)) in looks.Index())
                Show($"ui/button/{look}{state}", (60 + column * 222, 512 + row * 112, 192, 90), row == 2 ? name : "", Palette.Hint)
                    .Label("Text", Zone.Whole, (state == "/disabled" ? lettering.Shadowed(0).In(row == 0 ? "#C9C2B4" : Palette.Hint)
                        : lettering).Centered, text);
        }
    }

    private static void Controls()
    {
        Page.RoundButton("Menu", (60, 890, 104, 104), "hamburger-menu");
        Page.RoundButton("Refresh", (184, 890, 104, 104), "cycle").Arm();
        // The chips are mere pictures with a label filling them, unlike the buttons, switches and
        // slider around them, which the page makes as controls.
        Show("ui/chip/on", (320, 910, 150, 64)).Label("Text", Zone.Whole, caption.In(Palette.Prose), "火神");
        Show("ui/chip", (490, 910, 150, 64)).Label("Text", Zone.Whole, caption.In(Palette.Body), "雷神");
        Page.Switch("On", (664, 908, 132, 68), isOn: true);
        Page.Switch("Off", (814, 908, 132, 68), isOn: false);
        Page.Slider("Slider", (950, 912, 200, 60), 0.6f);
    }

    private static void Marks()
    {
        // "Blue/highlight" and "Blue/8" share x = 862 on purpose: the mark is laid over its
        // highlight.
        Heading(1014, "刻印");
        (string, float)[] marks = [("Yellow/4", 140), ("Red/12", 314), ("Blue/6", 488), ("None/3", 662), ("Blue/highlight", 862),
            ("Blue/8", 862), ("Red/used/5", 1060)];
        foreach ((string mark, float x) in marks)
            Show($"mark/{mark}", Zone.Around(x, 1156, 150, 150));
        // Both badges sit on the lower corners of "Blue/6", whose middle is (488, 1156): 46 to the
        // right or left, and 46 down.
        Show("mark/badge/icon_mark_heal", Zone.Around(534, 1202, 50, 50));
        Show("mark/badge/icon_mark_union", Zone.Around(442, 1202, 46, 46));
    }

    private static void Rarities()
    {
        Heading(1262, "品质");
        // Names are matched to rarities by position, while the place in the row comes from the
        // rarity's number. The row is even only if the numbers run from 0 without gaps.
        foreach ((ItemRarityEnum rarity, string name) in Enum.GetValues<ItemRarityEnum>().Zip(["普通", "优良", "稀有", "史诗", "传说"]))
        {
            Zone zone = Zone.Around(110 + (int)rarity * 122, 1378, 100, 100);
            // The empty well comes first, with no name, and the rarity's frame goes over it in the
            // same zone.
            Show("ui/well", zone);
            Show($"ui/rarity/{rarity}", zone, name, Palette.Of(rarity));
        }
        (string, string, Color)[] graces = [("Common", "普通", "#AEB7C6"), ("Rare", "稀有", "#5AB0FF"), ("Epic", "史诗", "#B879FF"),
            ("Legendary", "传说", "#FFB84A")];
        foreach ((int i, (string grace, string name, Color color)) in graces.Index())
            Show($"ui/blessing-card/{grace}", Zone.Around(728 + i * 122, 1374, 92, 110), name, color);
    }

    private static void Items()
    {
        Heading(1500, "物品");
        (int, string)[] items = [(220003, "热蘑菇"), (220001, "明灯"), (230018, "进位球"), (210019, "拾晶铃"), (210021, "虚空钢铁"), (230006, "黑化球")];
        // The name's colour follows the place in the row, not the item itself: the first two get
        // rarity 0, the sixth gets 4.
        foreach ((int i, (int id, string name)) in items.Index())
            Show($"{id}", (59 + i * 186, 1568, 152, 152), name, Palette.Of((ItemRarityEnum)Math.Max(0, i - 1)));
    }

    private static void Enemies()
    {
        Heading(1788, "敌人");
        (int, string)[] enemies =
            [(810003, "瞌睡熊"), (820008, "拌嘴三头蛇"), (810043, "迷路章鱼"), (830006, "织网老祖"), (810073, "纸老虎"), (830001, "吞灯兽")];
        foreach ((int i, (int id, string name)) in enemies.Index())
        {
            // Three to a row: the fifth enemy, i = 4, stands at x = 60 + 368 = 428 and y = 1854 +
            // 400 = 2254. Picture and name take 350 + 46 = 396 of the 400 between rows, so a
            // taller name would touch the next card.
            var zone = new Zone(60 + i % 3 * 368, 1854 + i / 3 * 400, 344, 350);
            Page.Picture(name, zone, $"EnemyCard-{id}");
            Page.Label("Name", zone with { Y = zone.Y + zone.Height, Height = 46 }, caption.In(Palette.Body), name);
        }
    }
}
