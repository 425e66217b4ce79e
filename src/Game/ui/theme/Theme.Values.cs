/*
 * Builds the bars, sliders, switches, dropdowns, tabs and chips of a screen out of plates,
 * pictures and labels. A public method lays out the parts in the given zone, then hands them to
 * the component that runs them and returns that component. Bars go through Groove and BarFill,
 * toggles through AsToggle, tabs and chips through Choice, so a change to one of these helpers
 * reaches all its callers. Several methods compute from the zone's width and height, which are 0
 * in a zone made by Inset, so they need one with its own size.
 */
namespace Game;

/// <summary>What shows or sets a value.</summary>
public static partial class Theme
{
    /// <summary>
    /// Serves both as the fill's inset and in the size its sprite is asked for, so the two stay in
    /// step: a bar of 600 by 50 gets a fill of 590 by 40.
    /// </summary>
    private const float BarRim = 5;
    /// <summary>
    /// Shared by Slider and Switch. In a switch 68 high it leaves 6 above and below the knob.
    /// </summary>
    private const float KnobSize = 56;

    /// <summary>A bar in a brass groove that shows 0 to 1, in a colour such as "#D8453E".</summary>
    public static Slider Bar(this SceneObject parent, string name, Zone zone, string color) =>
        parent.Groove(name, zone).BarFill("Fill", zone, color);

    /// <summary>A bar whose losses and gains can be watched.</summary>
    public static SliderBarEffectCtrl HealthBar(this SceneObject parent, string name, Zone zone, string color)
    {
        SceneObject groove = parent.Groove(name, zone);
        return groove.Add<SliderBarEffectCtrl>(bar =>
        {
            // Both bars get the same zone and so cover each other exactly; Change is built first,
            // which makes it the earlier child.
            bar.changeSlider = groove.BarFill("Change", zone, "#FFFFFF");
            bar.actualSlider = groove.BarFill("Fill", zone, color);
            bar.originColor = Color.Clear;
            bar.addColor = "#C8FFD2";
            bar.subColor = "#FFD9A0";
            bar.changeDuration = 0.5f;
            // Comes last because it works on the sliders, colours and duration set above. It
            // starts the bar as full, 1 of 1, in line with the value BarFill gives.
            bar.UpdateHP(1, 1, 0);
        });
    }

    /// <summary>A knob that the player draws from 0 to 1; the zone is what answers the finger.</summary>
    public static Slider Slider(this SceneObject parent, string name, Zone zone, float value, Action<float>? changed = null)
    {
        SceneObject root = parent.Box(name, zone);
        // Track, fill and knob let the pointer through, so this empty image is what is left to
        // catch it over the whole zone.
        root.Add<Image>(touch => touch.Sprite = Sprite.Nothing);
        // Half a knob is kept free at each end, so that the knob stays inside the zone at 0 and at
        // 1. A zone of 1080 by 96 gets a track from 28 to 1052, with its top at 34.
        SceneObject track = root.Trim("Track", (KnobSize / 2, zone.Height / 2 - 14, zone.Width - KnobSize, 28), "ui/slider").Object;
        Image fill = track.Trim("Fill", Zone.Inset(3), "ui/slider/fill");
        // 14 is half the track's height of 28, which centres the knob on it; the knob stands out
        // 14 above and below.
        Image knob = track.Picture("Knob", Zone.Around(0, 14, KnobSize, KnobSize), "ui/knob/on");
        return root.Add<Slider>(slider =>
        {
            slider.Fill = fill.Rect;
            slider.Handle = knob.Rect;
            slider.Face = knob;
            // Set while Changed is still empty, so that the starting value is not reported as if
            // the player had drawn it.
            slider.Value = value;
            slider.Changed = changed;
        });
    }

    /// <summary>A switch of 132 by 68.</summary>
    public static Toggle Switch(this SceneObject parent, string name, Zone zone, bool isOn, Action<bool>? changed = null)
    {
        SceneObject off = parent.Plate(name, zone, "ui/toggle").Object;
        // Each knob stands half the height from its end: at 132 by 68 the centres are at 34 for
        // off and 98 for on. The on plate fills the whole switch and so lies over this knob too.
        off.Picture("Knob", Zone.Around(zone.Height / 2, zone.Height / 2, KnobSize, KnobSize), "ui/knob");
        SceneObject on = off.Trim("On", Zone.Whole, "ui/toggle/on").Object;
        on.Picture("Knob", Zone.Around(zone.Width - zone.Height / 2, zone.Height / 2, KnobSize, KnobSize), "ui/knob/on");
        return off.AsToggle(on, isOn, changed);
    }

    /// <summary>A box of 76 to tick.</summary>
    public static Toggle Checkbox(this SceneObject parent, string name, Zone zone, bool isOn, Action<bool>? changed = null)
    {
        SceneObject off = parent.Plate(name, zone, "ui/checkbox").Object;
        // The tick is a picture and lets the pointer through, so the plate below it gets the tap
        // in either state.
        return off.AsToggle(off.Picture("On", Zone.Whole, "ui/checkbox/on").Object, isOn, changed);
    }

    /// <summary>A filter that is on or off, with its words on it.</summary>
    public static Toggle ChipToggle(this SceneObject parent, string name, Zone zone, string text, Action<bool> changed)
    {
        SceneObject off = parent.Plate(name, zone, "ui/chip").Object;
        Lettering lettering = Lettering.Label.Centered.OnOneLine.Shrinking;
        // The words are written twice, here and on the plate for on, which covers this label.
        // Whoever changes the text later must change both.
        off.Label("Caption", Zone.Whole, lettering, text);
        SceneObject on = off.Trim("On", Zone.Whole, "ui/chip/on").Object;
        on.Label("Caption", Zone.Whole, lettering.In(Palette.Prose), text);
        return off.AsToggle(on, isOn: false, changed);
    }

    /// <summary>Shows one of a few options; a tap unfolds the others below it.</summary>
    public static Dropdown Dropdown(this SceneObject parent, string name, Zone zone, string[] options, Action<int> changed)
    {
        const int Margin = 10;
        SceneObject root = parent.Plate(name, zone, "ui/chip").Object;
        root.Picture("Arrow", Zone.Around(zone.Width - 40, zone.Height / 2, 30, 30), "icon/play-button").Object.Rotation = -90;
        // Room for one row per option, with a margin before each and one after the last: three
        // options in a zone 64 high give 3 * 74 + 10 = 232.
        SceneObject list = root.Glass("Options", (0, zone.Height + Margin, zone.Width, options.Length * (zone.Height + Margin) + Margin));
        list.Active = false;
        list.Add<VerticalLayout>(column =>
        {
            column.Padding = Margin;
            column.Spacing = Margin;
        });
        // A single row is built, however many options there are; the dropdown receives it inside
        // the list. Its width is the zone's less the padding on both sides, so 300 leaves 280.
        list.Plate("Option", (0, 0, zone.Width - 2 * Margin, zone.Height), "ui/chip").Object.AsButton().Object
            .Label("Caption", Zone.Whole, Lettering.Label.Centered);
        // Added before the dropdown for the same reason as in AsButton: the skin is to hear of a
        // tap first.
        root.Add<ButtonSkin>();
        return root.Add<Dropdown>(dropdown =>
        {
            dropdown.Caption = root.Label("Caption", Zone.Inset(0, 0, 44, 0), Lettering.Label.Centered.OnOneLine);
            dropdown.List = list;
            dropdown.Options = options;
            dropdown.Changed = changed;
        });
    }

    /// <summary>A tab over a sheet, 96 high.</summary>
    public static SimpleButton Tab(this SceneObject parent, string name, Zone zone, string text, Action? clicked = null) =>
        parent.Choice(name, zone, "ui/tab", SelectButtonType.Tab, text, clicked);

    /// <summary>One of several filters, 64 high.</summary>
    public static SimpleButton Chip(this SceneObject parent, string name, Zone zone, string text, Action? clicked = null) =>
        parent.Choice(name, zone, "ui/chip", SelectButtonType.Label, text, clicked);

    /// <summary>Lets anything that stops the pointer explain itself while it is held.</summary>
    public static StaticInfoLongPressTooltip ExplainOnHold(this SceneObject target, string title, string description, Sprite? icon = null)
    {
        StaticInfoLongPressTooltip tooltip = target.Add<StaticInfoLongPressTooltip>(one =>
        {
            one.tooltipName = title;
            one.tooltipDescription = description;
            one.tooltipIcon = icon;
        });
        // Needs the finished tooltip, so it follows the Add that creates and fills it.
        LongPressButton.Bind(target, tooltip);
        return tooltip;
    }

    /// <summary>
    /// The sprite is asked for in the zone's exact size rather than sliced like a plate, so a
    /// groove of another size needs another sprite.
    /// </summary>
    private static SceneObject Groove(this SceneObject parent, string name, Zone zone) =>
        parent.Box(name, zone).Add<Image>(image =>
        {
            image.Sprite = Sprites.Get("ui/bar", zone.Width, zone.Height);
            image.RaycastTarget = false;
        }).Object;

    /// <summary>
    /// The zone is the groove's own and is used only for the sprite's size; the place comes from
    /// the inset. The slider is only a display: it takes no input, starts full, and moves when a
    /// caller sets its value.
    /// </summary>
    private static Slider BarFill(this SceneObject groove, string name, Zone zone, string color)
    {
        SceneObject layer = groove.Box(name, Zone.Inset(BarRim));
        Image fill = layer.Layer("Picture").Add<Image>(image =>
        {
            image.Sprite = Sprites.Get($"ui/bar/fill/{color}", zone.Width - 2 * BarRim, zone.Height - 2 * BarRim);
            image.Mode = SpriteMode.Filled;
            image.RaycastTarget = false;
        });
        return layer.Add<Slider>(slider =>
        {
            slider.Fill = fill.Rect;
            slider.Interactable = false;
            slider.Value = 1;
        });
    }

    /// <summary>
    /// The target shows the off state and stays as it is; onMark is the child that stands for on.
    /// IsOn is set before Changed, so building a toggle does not call back.
    /// </summary>
    private static Toggle AsToggle(this SceneObject target, SceneObject onMark, bool isOn, Action<bool>? changed)
    {
        target.Add<ButtonSkin>();
        return target.Add<Toggle>(toggle =>
        {
            toggle.OnMark = onMark;
            toggle.IsOn = isOn;
            toggle.Changed = changed;
        });
    }

    /// <summary>
    /// A tap only runs the clicked action; nothing here marks the button as chosen. The caller does
    /// that with ShowFocus and HideFocus, as ThemeScene.Choose shows. The address needs a second
    /// sprite under "/on", such as "ui/tab/on" for "ui/tab".
    /// </summary>
    private static SimpleButton Choice(
        this SceneObject parent, string name, Zone zone, string address, SelectButtonType type, string text, Action? clicked)
    {
        SceneObject root = parent.Plate(name, zone, address).Object;
        // Replaces the look from AsButton, which would grey the plate when disabled.
        root.AsButton(clicked).Look = Unchanging;
        root.Label("Caption", Zone.Whole, Lettering.Label.Centered.OnOneLine.Shrinking, text);
        return root.Add<SimpleButton>(button =>
        {
            button.buttonType = type;
            button.activeBgSprite = Sprites.Get($"{address}/on");
            button.inactiveBgSprite = Sprites.Get(address);
        });
    }
}
