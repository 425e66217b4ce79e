/*
 * Plays through a sheet that holds the theme's texts, buttons and value controls, and checks how
 * they respond to taps. Build lists the steps, checks and pictures in order; the first step
 * creates the page and fills the fields, and the later lambdas read those fields when they run.
 * The state carries over from step to step, so a new tap placed in between can upset a later
 * check, above all the count in starts.
 */
namespace Game;

/// <summary>All that screens are written with, on one sheet.</summary>
public sealed class ThemeScene : ScreenScene
{
    /// <summary>
    /// In order of creation, so that a tab's place here equals the index its click passes to
    /// Choose.
    /// </summary>
    private readonly List<SimpleButton> tabs = [];
    private SceneObject page = null!;
    private Button start = null!;
    private Toggle vibration = null!;
    private Slider volume = null!;
    private int starts;

    protected override void Build()
    {
        Step("open the sheet", () =>
        {
            ShowDesk();
            page = new SceneObject("Theme", Page).AsPage();
            // The page's own Destroy is the close action, so the tap on "Close" at the end takes
            // the whole page away.
            SceneObject content = page.Sheet("瓶中迷宫", page.Destroy);
            AddTexts(content);
            AddButtons(content);
            AddValues(content);
        });
        // Longer than the 0.18 seconds in which the veil fades in, so the picture does not catch
        // it halfway.
        Pause(0.3f);
        Picture("sheet");

        Step("tap the main button", () => Tap(start));
        Check("it has acted once", () => starts == 1);
        Step("choose another tab", () => Tap("祝福"));
        Check("only that one is chosen", () => tabs.Select(tab => tab.IsChosen).SequenceEqual([false, true, false]));
        Step("switch off", () => Tap(vibration));
        Step("tap the middle of the slider", () => Tap(volume));
        // The slider began at 0.8 and the switch on, so neither passes unless its tap arrived. The
        // slider's track is centred in its zone, hence 0.5 for a tap in the middle.
        Check("both have followed", () => !vibration.IsOn && MathF.Abs(volume.Value - 0.5f) < 0.02f);
        Step("take the main button away", () => start.Interactable = false);
        Pause(0.2f);
        Picture("used");
        // Press and release are separate steps here, to hold the disabled button for a moment. The
        // count must still be 1 from the first tap, while the scale below 1 shows that the button
        // gave way.
        Step("press it all the same", () => Press(start.Object));
        Pause(0.1f);
        Step("let go", Release);
        Until("it flinches, and does not act", () => start.Object.LocalScale.X < 1 && starts == 1, seconds: 0.2f);
        Step("close", () => Tap("Close"));
        // Nothing here sets the field to null; the check relies on a destroyed object comparing
        // equal to it.
        Until("it is gone", () => page == null);
    }

    private static void AddTexts(SceneObject content)
    {
        content.Label("Heading", (0, 10, 600, 64), Lettering.Heading.Gilded, "选择一个祝福");
        content.Label("Boss", (640, 0, 440, 94), Lettering.BossName.Glowing(Palette.NameOf(ColorType.Blue).WithAlpha(0.5f)), "吞灯兽");
        SceneObject card = content.Glass("Card", (0, 110, 620, 300));
        card.Label("Name", (30, 24, 560, 52), Lettering.Name.In(Palette.Of(ItemRarityEnum.Epic)), "虚空钢铁");
        card.Label(
            "Rules", (30, 90, 560, 140), Lettering.Card.FromTop,
            "从<color=#3FACFF>7</color>枚刻印中选至多<color=#3FACFF>2</color>枚，附上爆炸效果，覆盖原有效果。");
        card.Label("Note", (30, 236, 560, 42), Lettering.Note, "长按查看详情");
        content.Label("Number", (660, 120, 200, 72), Lettering.Number, "104");
        content.Label("Damage", (860, 100, 220, 110), Lettering.Damage.In(Palette.Gold), "286");
        content.Label("Result", (660, 220, 420, 180), Lettering.Result, "胜利");
        content.Plate("Page", (0, 450, 1080, 220), "ui/parchment@1080x220").Object
            .Label("Story", Zone.Inset(50, 20, 50, 20), Lettering.Story, "灯下有一只瓶子，瓶里有一座迷宫。进去的人说，里面的月亮比外面的大。");
    }

    private void AddButtons(SceneObject content)
    {
        start = content.BrassButton("Start", (0, 720, 344, 132), "出发", () => starts++);
        content.BrassButton("Armed", (368, 720, 344, 132), "出发").Arm();
        content.BrassButton("Disabled", (736, 720, 344, 132), "出发").Interactable = false;
        content.GlassButton("Back", (0, 890, 344, 108), "返回");
        content.GlassButton("Armed", (368, 890, 344, 108), "返回").Arm();
        content.GlassButton("Disabled", (736, 890, 344, 108), "返回").Interactable = false;
        content.WaxButton("Sell", (0, 1034, 344, 108), "出售");
        content.RoundButton("Menu", (400, 1036, 104, 104), "hamburger-menu");
        content.RoundButton("Refresh", (540, 1036, 104, 104), "cycle").Arm();
        content.RoundButton("Locked", (680, 1036, 104, 104), "plain-padlock").Interactable = false;

        // Each turn of the loop has its own index, so each click keeps its own number. A step of
        // 364 is a tab of 352 and a gap of 12, and the third tab ends at 1080, the width of the
        // content.
        foreach ((int index, string name) in new[] { "道具", "祝福", "敌人" }.Index())
            tabs.Add(content.Tab(name, (364 * index, 1200, 352, 96), name, () => Choose(index)));

        // Only possible once the tabs are in the list. It also gives the later tap on the second
        // tab something to undo.
        Choose(0);
        content.Chip("Fire", (0, 1340, 150, 64), "火神").ShowFocus();
        content.Chip("Thunder", (174, 1340, 150, 64), "雷神");
    }

    private void AddValues(SceneObject content)
    {
        vibration = content.Switch("Vibration", (400, 1338, 132, 68), isOn: true);
        content.Checkbox("Agreed", (580, 1334, 76, 76), isOn: true);
        content.Pill("Count", (900, 1350, 64, 44), "12/30");
        volume = content.Slider("Volume", (0, 1450, 1080, 96), 0.8f);
        SliderBarEffectCtrl health = content.HealthBar("Health", (0, 1600, 600, 50), "#D8453E");
        // The bar and the words on it are not linked; the label below repeats these numbers by
        // hand.
        health.UpdateHP(214, 360, 0);
        health.Object.Label("Points", Zone.Whole, Lettering.Number.At(36), "214/360");
        content.Bar("Experience", (640, 1610, 440, 30), "#6CB6FF").Value = 0.3f;
    }

    /// <summary>
    /// Clears every tab before it marks one, so exactly one is left chosen whatever came before.
    /// The index must be within the list.
    /// </summary>
    private void Choose(int chosen)
    {
        tabs.ForEach(tab => tab.HideFocus());
        tabs[chosen].ShowFocus();
    }
}
