/*
 * Builds the end-turn button and keeps its picture, spell name, flash and glow in step with what
 * its callers report. Show takes the coming spell, SetUsable decides whether it can be tapped, and
 * SetAvailable tints the plate alone. Show and SetUsable both end by working out IsArmed, which
 * OnStep reads to draw the breathing glow.
 */
namespace Game;

/// <summary>The look of the end-turn button: picture and name of the coming spell, and a glow while there is something to cast.</summary>
public sealed class SpellButton : Component
{
    public const string ButtonName = "EndTurnButton";

    private const float GlowSeconds = 1.8f;

    private static readonly Zone place = (330, 2476, 540, 148);
    private static readonly Color unavailable = new Color(200 / 255f, 200 / 255f, 200 / 255f).WithAlpha(0.5f);

    /// <summary>By trail colour index.</summary>
    private static readonly Color[] spellFlashColors =
        ["#FF4500", "#00FFFF", "#FFD700", "#FFFACD", "#FF69B4", "#FFAA00", "#00CED1", "#FFFFFF"];

    public Button button = null!;
    public Image spellMagicImage = null!;
    public Label spellNameText = null!;
    public Image glow = null!;
    public UIScaleFlashPulse pulse = null!;

    /// <summary>It can be tapped, and a mark lies in a slot.</summary>
    public bool IsArmed { get; private set; }

    public SpellVisualState? Spell { get; private set; }

    public bool IsNamed
    {
        get => spellNameText.Object.Active;
        set => spellNameText.Object.Active = value;
    }

    public static SpellButton AddTo(SceneObject page, Action clicked) => page.Layer("Spell").Add<SpellButton>(spell =>
    {
        spell.glow = spell.Object.Trim("Glow", place, "ui/button/glow");
        spell.glow.Color = Color.Clear;
        spell.button = spell.Object.BrassButton(ButtonName, place, "", clicked).WithCaptionAt(60).Sounding("");

        // The name has one colour: the pulse would bring back whichever it found.
        spell.button.Object.Get<ButtonSkin>()!.disabledLettering = null;

        // Icon and name share a centred row, so the pair stays in the middle whatever the length
        // of the name, and the icon moves there alone when the name is hidden.
        SceneObject row = spell.button.Object.Layer("Row");
        row.Add<HorizontalLayout>(layout =>
        {
            layout.ChildAlignment = Alignment.MiddleCenter;
            layout.Spacing = 14;
            layout.ControlsWidth = true;
        });
        spell.spellMagicImage = row.Picture("SpellImage", (0, 0, 92, 92));
        // The row controls widths, so the icon must state its own.
        spell.spellMagicImage.Object.Add<LayoutElement>(element => element.PreferredWidth = 92);
        spell.spellNameText = spell.button.Caption();
        spell.spellNameText.Object.SetParent(row, keepPlace: false);
        // Zero width is enough here, because the row sets the width of the name.
        spell.spellNameText.Rect.Place(0, 0, 0, place.Height);
        spell.pulse = spell.button.Object.Add<UIScaleFlashPulse>(one =>
        {
            one.flashText = spell.spellNameText;
            one.flashImage = spell.spellMagicImage;
            one.peakScale = 1.1f;
            one.flashPeakAlpha = 0.6f;
        });
    });

    public void SetUsable(bool isUsable)
    {
        // Stops a running flash before the icon is dimmed, so that its reset cannot bring back the
        // former look afterwards.
        if (!isUsable)
            pulse.StopAndReset();
        button.Interactable = isUsable;
        spellMagicImage.Color = Color.White.WithAlpha(isUsable ? 1 : 0.75f);
        MarkStateTint.Saturate(spellMagicImage, isUsable ? 1 : 0);
        // Comes after Interactable has been set, because IsArmed is worked out from it.
        RefreshGlow();
    }

    /// <summary>
    /// Changes the colour of the plate and nothing else; whether a tap counts is up to SetUsable.
    /// </summary>
    public void SetAvailable(bool isAvailable) => button.Object.Get<Image>()!.Color = isAvailable ? Color.White : unavailable;

    public void Show(SpellVisualState spell, bool allowPulse, bool forcePulse)
    {
        // Spell is null until the first call, so the first state counts as new, even the plain
        // one.
        bool isNew = spell != Spell;
        if (isNew)
        {
            // The old flash is ended while the old name and icon are still in place.
            pulse.StopAndReset();
            Spell = spell;
            spellNameText.Text = spell.DisplayName;
            spellMagicImage.Sprite = Sprites.Get(spell.IconAddress);
        }
        // A flash needs permission, a reason (a new spell or force) and a visible name on a usable
        // button. With allowPulse false, forcePulse has no effect.
        if (allowPulse && (isNew || forcePulse) && IsNamed && button.Interactable)
            pulse.Play(spellFlashColors[spell.TrailColorIndex]);
        RefreshGlow();
    }

    /// <summary>
    /// While armed, the alpha swings between 0.6 and 1 once every 1.8 seconds, on unscaled time so
    /// that it also moves when play is halted.
    /// </summary>
    protected override void OnStep() =>
        glow.Color = Color.White.WithAlpha(IsArmed ? 0.8f + 0.2f * MathF.Sin(Time.UnscaledNow * MathF.Tau / GlowSeconds) : 0);

    /// <summary>
    /// Evaluated when SetUsable or Show runs, not in each frame, so a change to the slots shows
    /// after the next such call. Without a weapon manager the button is not armed.
    /// </summary>
    private void RefreshGlow() =>
        IsArmed = button.Interactable && WeaponManager.InstanceOrNull is { } weapons && weapons.GetAllEquippedMarks().Count > 0;
}
