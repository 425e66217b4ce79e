namespace Engine;

/// <summary>What a control's picture shows in each state: a colour laid over it and, where one is given, another sprite.</summary>
public sealed record ControlLook
{
    public Color Normal { get; init; } = Color.White;
    public Color Highlighted { get; init; } = new(0.96f, 0.96f, 0.96f);
    public Color Pressed { get; init; } = new(0.78f, 0.78f, 0.78f);
    public Color Selected { get; init; } = new(0.96f, 0.96f, 0.96f);
    public Color Disabled { get; init; } = new(0.78f, 0.78f, 0.78f, 0.5f);

    public Sprite? HighlightedSprite { get; init; }
    public Sprite? PressedSprite { get; init; }
    public Sprite? SelectedSprite { get; init; }
    public Sprite? DisabledSprite { get; init; }

    /// <summary>Seconds from one colour to the next.</summary>
    public float FadeTime { get; init; } = 0.1f;

    public Color ColorOf(ControlState state) => state switch
    {
        ControlState.Highlighted => Highlighted,
        ControlState.Pressed => Pressed,
        ControlState.Selected => Selected,
        ControlState.Disabled => Disabled,
        _ => Normal,
    };

    public Sprite? SpriteOf(ControlState state) => state switch
    {
        ControlState.Highlighted => HighlightedSprite,
        ControlState.Pressed => PressedSprite,
        ControlState.Selected => SelectedSprite,
        ControlState.Disabled => DisabledSprite,
        _ => null,
    };
}
