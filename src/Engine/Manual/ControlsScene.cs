/*
 * Builds a canvas with a button, tabs, a slider, a text field, a list and a dropdown, then works
 * them with simulated input and checks the outcome. Build mixes making the controls with listing
 * the steps, whose order matters because later checks rely on what earlier taps left behind. Tabs,
 * Field, List and Choice put their controls on the shared canvas, which must exist first.
 */
using Engine.Testing;

namespace Engine.Manual;

/// <summary>Every control, built from plain parts and used as a player would.</summary>
public sealed class ControlsScene : StepScene
{
    private SceneObject canvas = null!;
    /// <summary>
    /// Counts the button and the rows of the list together, so a count still at 1 after the fling
    /// shows that no row was tapped.
    /// </summary>
    private int taps;

    protected override void Build()
    {
        canvas = NewCanvas();
        canvas.Box("Button", 60, 60, 520, 120).Card("按钮").Add<Button>(button => button.Clicked = () => taps++);
        canvas.Box("Deaf", 620, 60, 520, 120).Card("不可用").Add<Button>(button => button.Interactable = false);
        Step("tap the button", () => Tap("Button"));
        Check("it was heard", () => taps == 1);

        Toggle[] tabs = Tabs("刻印", "祝福", "道具");
        // The second tap finds the tab already on and must not turn it off.
        Step("choose the third tab twice", () =>
        {
            Tap(tabs[2]);
            Tap(tabs[2]);
        });
        Check("it alone is on", () => tabs is [{ IsOn: false }, { IsOn: false }, { IsOn: true }]);

        Slider slider = canvas.Box("Slider", 90, 420, 1020, 60).Bar(PlainLooks.Brass, hasHandle: true);
        // The origin is the middle of the bar, which is 1020 wide: 510 + 255 = 765, three quarters
        // of it.
        Step("pull the slider", () => Finger.Drag(slider.Object, () => slider.Object.ToScreen(new Vector2(255, 0))));
        Check("it stands at three quarters", () => MathF.Abs(slider.Value - 0.75f) < 0.01f);

        InputField field = Field();
        Step("tap the field", () => Tap(field));
        Step("type a name", () => App.Current.Keyboard.Type("提灯的旅人，从瓶底来，要到瓶口镇去，一路上见过许多怪事"));
        Until("the field has it", () => field.Text.EndsWith("怪事"), 1);
        Pause(0.1f);
        Picture("typing");

        ScrollView list = List();
        // From the fifth row to the second: three steps of 130 + 24, or 462 pixels of the canvas
        // upwards. It starts on a button, so the drag has to win over the tap.
        Step("fling the list", () => Drag(list.Content.Object.Children[4], list.Content.Object.Children[1]));
        Until("it glides to rest", () => list.Velocity == Vector2.Zero);
        Check("it moved, and no row was tapped", () => list.VerticalPosition < 0.9f && taps == 1);

        Dropdown dropdown = Choice("慢", "正常", "快");
        Step("open the dropdown", () => Tap(dropdown));
        Pause(0.1f);
        Picture("controls");
        Step("pick from it", () => Tap("快"));
        Check("it shows the pick", () => dropdown is { Value: 2, IsOpen: false, Caption.Text: "快" });
    }

    private Toggle[] Tabs(params string[] names)
    {
        ToggleGroup group = canvas.Box("Tabs", 60, 230, 1080, 120).Add<ToggleGroup>();
        return [.. names.Select((name, i) =>
        {
            // A step of 368 is a tab of 344 and a gap of 24; the third ends at 736 + 344 = 1080,
            // the width of the group.
            SceneObject tab = group.Object.Box(name, i * 368, 0, 344, 120).Plate(PlainLooks.Ink).Object;
            SceneObject mark = tab.Layer("On").Plate(PlainLooks.Wax).Object;
            tab.Write(name);
            return tab.Add<Toggle>(toggle =>
            {
                toggle.Group = group;
                toggle.OnMark = mark;
                toggle.IsOn = i == 0;
            });
        })];
    }

    private InputField Field()
    {
        SceneObject box = canvas.Box("Name", 60, 560, 1080, 120).Plate(PlainLooks.Ink).Object;
        SceneObject window = box.Layer("Window").Rect!.Fill(left: 30, right: 30).Object;
        // Cuts off text that is longer than the box; the label and the hint are both written below
        // this object.
        window.Add<RectMask>();
        Label hint = window.Write("<color=#8E9BA4>你的名字", align: TextAlign.Left);
        return box.Add<InputField>(field =>
        {
            field.Label = window.Write("", align: TextAlign.Left);
            field.Placeholder = hint.Object;
        });
    }

    private ScrollView List()
    {
        ScrollView list = ScrollView.Build(canvas.Box("List", 60, 900, 1080, 900), softness: 60);
        list.Content.Object.Add<VerticalLayout>(layout =>
        {
            layout.Spacing = 24;
            layout.ControlsWidth = true;
            layout.ExpandsWidth = true;
        });
        // The width is 0 because the layout sets it. 35 rows and their gaps are 5366 high in a
        // window of 900, which leaves room for a fling.
        for (int i = 1; i <= 35; i++)
            list.Content.Object.Box("Row", 0, 0, 0, 130).Card($"第 {i} 间").Add<Button>(button => button.Clicked = () => taps++);
        return list;
    }

    private Dropdown Choice(params string[] options)
    {
        SceneObject box = canvas.Box("Speed", 60, 730, 520, 120).Plate(PlainLooks.Glass).Object;
        SceneObject list = box.Box("Options", 0, 130, 520, 0).Plate(PlainLooks.Paper).Object;
        list.Active = false;
        // Set while the height is still 0, so the list does not shift. The fitter then makes it
        // grow downwards from its top edge.
        list.Rect!.Pivot = new Vector2(0.5f, 1);
        list.Add<VerticalLayout>(layout =>
        {
            // Leaves 520 - 24 = 496 across, the width given to the option below.
            layout.Padding = 12;
            layout.Spacing = 12;
        });
        list.Add<SizeFitter>(fitter => fitter.Vertical = FitMode.PreferredSize);
        list.Box("Option", 0, 0, 496, 100).Card("", PlainLooks.Ink).Add<Button>();
        return box.Add<Dropdown>(dropdown =>
        {
            dropdown.Caption = box.Write("");
            dropdown.List = list;
            dropdown.Options = options;
        });
    }
}
