namespace Game;

/// <summary>How the button of its object looks, moves and sounds in each state.</summary>
public sealed class ButtonSkin : Component, IPointerClick
{
    /// <summary>Of its normal picture; the states follow it, as in "ui/button/wax/hover". Empty when it has only one.</summary>
    public string address = "";

    /// <summary>The size its pictures are drawn for; they are sliced when absent.</summary>
    public Vector2? exactSize;
    public string sound = "UI_Click_Small";

    /// <summary>For a tap while it is switched off. When empty, nothing answers.</summary>
    public string refusalSound = "UI_Error";
    public Label? caption;
    public Image? glyph;
    public Lettering? usableLettering;
    public Lettering? disabledLettering;

    private Control? control;
    private ControlState shown;

    public bool IsArmed
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (control == null)
            return;
        if (!control.Interactable && refusalSound != "")
        {
            AudioManager.PlaySfx(refusalSound);
            PressFeedback.Punch(Object, accepted: false);
        }
        else if (control.CanBeUsed && sound != "")
        {
            AudioManager.PlaySfx(sound);
        }
    }

    internal void Refresh()
    {
        if (address != "" && Object.Get<Image>() is { } face)
            face.Sprite = PictureOf(StateSuffix());

        if (glyph != null)
            glyph.Color = shown == ControlState.Disabled ? Color.White.WithAlpha(0.45f) : IsArmed ? Palette.Prose : Color.White;
    }

    protected override void OnEnabled() => OnLateStep();

    // Asked for now, they are drawn before the pointer comes.
    protected override void OnStart()
    {
        if (address == "")
            return;
        foreach (string suffix in (string[])["", "/hover", "/pressed", "/armed", "/disabled"])
            PictureOf(suffix);
    }

    protected override void OnLateStep()
    {
        if (control == null)
            control = Object.Get<Control>();
        if (control != null && StateOf(control) != shown)
            Follow(StateOf(control));
    }

    // A panel that takes no input while it comes or goes must not turn its buttons grey.
    private static ControlState StateOf(Control control) =>
        !control.Interactable ? ControlState.Disabled : control.State == ControlState.Disabled ? ControlState.Normal : control.State;

    private void Follow(ControlState state)
    {
        if (state == ControlState.Pressed)
            PressFeedback.PressDown(Object);
        else if (shown == ControlState.Pressed)
            PressFeedback.Release(Object, accepted: state != ControlState.Disabled);

        bool isDisabled = state == ControlState.Disabled;
        Lettering? lettering = isDisabled ? disabledLettering : usableLettering;
        if (caption != null && lettering is not null && isDisabled != (shown == ControlState.Disabled))
        {
            caption.Color = lettering.Color;
            caption.Style = caption.Style with { Shadow = lettering.Style.Shadow };
        }

        shown = state;
        Refresh();
    }

    private Sprite PictureOf(string suffix) =>
        exactSize is { } size ? Sprites.Get(address + suffix, size.X, size.Y) : Sprites.Get(address + suffix);

    private string StateSuffix() => shown switch
    {
        ControlState.Disabled => "/disabled",
        _ when IsArmed => "/armed",
        ControlState.Pressed => "/pressed",
        ControlState.Highlighted => "/hover",
        _ => "",
    };
}
