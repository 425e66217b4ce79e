namespace Game;

/// <summary>What the player operates.</summary>
public static partial class Theme
{
    /// <summary>For controls whose sprites show their state, or nothing does.</summary>
    public static readonly ControlLook Unchanging =
        new() { Highlighted = Color.White, Pressed = Color.White, Selected = Color.White, Disabled = Color.White };

    /// <summary>The one main act of a screen; 132 high.</summary>
    public static Button BrassButton(this SceneObject parent, string name, Zone zone, string text, Action? clicked = null) =>
        parent.Button(name, zone, "ui/button/brass", clicked)
            .Captioned(text, Lettering.Name.Engraved, disabled: Lettering.Name.In("#C9C2B4"))
            .Sounding("UI_Click_Confirm");

    /// <summary>Every other act; 108 high.</summary>
    public static Button GlassButton(this SceneObject parent, string name, Zone zone, string text, Action? clicked = null) =>
        parent.Button(name, zone, "ui/button/glass", clicked).CaptionedOnGlass(text);

    /// <summary>An act that loses, sells or quits; 108 high.</summary>
    public static Button WaxButton(this SceneObject parent, string name, Zone zone, string text, Action? clicked = null) =>
        parent.Button(name, zone, "ui/button/wax", clicked).CaptionedOnGlass(text);

    /// <summary>An act that should not draw the eye: words without a plate.</summary>
    public static Button TextButton(this SceneObject parent, string name, Zone zone, string text, Action? clicked = null) =>
        parent.Box(name, zone).Add<Image>(touch => touch.Sprite = Sprite.Nothing).Object.AsButton(clicked)
            .Captioned(text, Lettering.Label.In("#D9C7A0").Shadowed(3), disabled: Lettering.Label.In(Palette.Hint));

    /// <summary>A disc of 104 with a glyph such as "cancel".</summary>
    public static Button RoundButton(this SceneObject parent, string name, Zone zone, string glyph, Action? clicked = null)
    {
        Button button = parent.Button(name, zone, "ui/button/round", clicked);
        button.Object.Get<ButtonSkin>()!.glyph = button.Object.Picture("Glyph", Zone.Inset(zone.Width * 0.22f), $"icon/{glyph}");
        return button;
    }

    /// <summary>Makes anything that stops the pointer a button: it gives way, clicks and calls back.</summary>
    public static Button AsButton(this SceneObject target, Action? clicked = null)
    {
        // The skin hears of a tap first: the act may take the button away.
        target.Add<ButtonSkin>();
        if (target.Get<Graphic>() is { } face)
            face.RaycastTarget = true;

        return target.Add<Button>(button =>
        {
            button.Clicked = clicked;
            button.Look = Unchanging with { Disabled = new Color(0.6f, 0.6f, 0.6f) };
        });
    }

    /// <summary>Another sound for its taps; none when the address is empty.</summary>
    public static Button Sounding(this Button button, string address)
    {
        button.Object.Get<ButtonSkin>()!.sound = address;
        return button;
    }

    public static Label Caption(this Button button) => button.Object.Get<ButtonSkin>()!.caption!;

    public static Button WithCaptionAt(this Button button, float size)
    {
        Label caption = button.Caption();
        caption.Style = caption.Style with { Size = size, LineHeight = caption.Style.LineHeight * size / caption.Style.Size };
        return button;
    }

    /// <summary>Lets a button stand out as the chosen or waiting one.</summary>
    public static void Arm(this Button button, bool isArmed = true) => button.Object.Get<ButtonSkin>()!.IsArmed = isArmed;

    private static Button Button(this SceneObject parent, string name, Zone zone, string address, Action? clicked)
    {
        Button button = parent.Plate(name, zone, address).Object.AsButton(clicked);
        button.Look = Unchanging;
        ButtonSkin skin = button.Object.Get<ButtonSkin>()!;
        skin.address = address;
        skin.exactSize = zone.HasOwnSize ? new Vector2(zone.Width, zone.Height) : null;
        skin.Refresh();
        return button;
    }

    private static Button CaptionedOnGlass(this Button button, string text) =>
        button.Captioned(text, Lettering.Label.At(36).Shadowed(), disabled: Lettering.Label.At(36).In(Palette.Hint));

    private static Button Captioned(this Button button, string text, Lettering lettering, Lettering disabled)
    {
        ButtonSkin skin = button.Object.Get<ButtonSkin>()!;
        skin.caption = button.Object.Label("Caption", Zone.Inset(16, 0, 16, 0), lettering.Centered.OnOneLine.Shrinking, text);
        skin.usableLettering = lettering;
        skin.disabledLettering = disabled;
        return button;
    }
}
