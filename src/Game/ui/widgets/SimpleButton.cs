/*
 * Shows whether a tab or filter is chosen through its button's interactability, background sprite
 * and caption colour. ShowFocus and HideFocus both go through Show, which records the state and
 * calls Paint; enabling the component repaints from the recorded state. The colours come from the
 * shared colour setting by button type. The component does not deselect its neighbours, so whoever
 * manages the group must call HideFocus on them.
 */
namespace Game;

public enum SelectButtonType
{
    None = 0,
    Label = 1,
    Tab = 2,
}

/// <summary>A tab or filter that is either the chosen one, which cannot be tapped, or not.</summary>
public sealed class SimpleButton : Component
{
    public SelectButtonType buttonType;
    public Sprite? activeBgSprite;
    public Sprite? inactiveBgSprite;

    public bool IsChosen { get; private set; }

    private Label? Caption => Object.GetInChildren<Label>(includeInactive: true);

    /// <summary>
    /// Falls to white and mid grey when the type is None or the colour setting is null.
    /// </summary>
    public static (Color Active, Color Inactive) GetColorPair(SelectButtonType type) => (type, GlobalUIManager.Instance.colorSetting) switch
    {
        (SelectButtonType.Label, { } colors) =>
            (colors.GetTextColor(TextType.SelectedLabel), colors.GetTextColor(TextType.UnSelectedLabel)),
        (SelectButtonType.Tab, { } colors) => (colors.GetTextColor(TextType.SelectedTab), colors.GetTextColor(TextType.UnSelectedTab)),
        _ => (Color.White, new Color(0.5f, 0.5f, 0.5f)),
    };

    /// <param name="duration">Of the caption's change of colour; at once when negative.</param>
    public void ShowFocus(float duration = -1) => Show(isChosen: true, duration);

    /// <inheritdoc cref="ShowFocus"/>
    public void HideFocus(float duration = -1) => Show(isChosen: false, duration);

    public void SetTextColor(Color color)
    {
        if (Caption is { } caption)
            caption.Color = color;
    }

    public Color GetCurrentTextColor() => Caption is { } caption ? caption.Color : Color.White;

    protected override void OnEnabled() => Paint(-1);

    private void Show(bool isChosen, float duration)
    {
        IsChosen = isChosen;
        if (Object.Get<Button>() is { } button)
            button.Interactable = !isChosen;
        // Without an active sprite the background is left alone in both states.
        if (activeBgSprite is not null && Object.Get<Image>() is { } background)
            background.Sprite = isChosen ? activeBgSprite : inactiveBgSprite;

        Paint(duration);
    }

    private void Paint(float duration)
    {
        (Color active, Color inactive) = GetColorPair(buttonType);
        // Starts from the colour shown now, so a change reversed halfway continues from there
        // without a jump.
        Color from = GetCurrentTextColor();
        Color to = IsChosen ? active : inactive;
        // An earlier glide would otherwise keep writing the caption's colour against the new one.
        StopRoutines();
        // A duration of 0 or less, or a component that is not running, gets the final colour at
        // once.
        if (duration > 0 && IsRunning)
            StartRoutine(Glide.Over(duration, t => SetTextColor(Color.Lerp(from, to, t))));
        else
            SetTextColor(to);
    }
}
