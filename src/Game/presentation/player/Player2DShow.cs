/*
 * Matches the list of elements to a fixed row of renderers by index: those with an element are
 * enabled and coloured, the rest are disabled.
 */
namespace Game;

/// <summary>Shows the magic elements that the player has stored, one coloured picture each.</summary>
public sealed class Player2DShow : Component
{
    public List<SpriteRenderer> magicElementRenderers = [];
    public Color magicEmptyColor = Color.Clear;

    public void UpdateMagicElementsUI(IReadOnlyList<ColorType>? elements)
    {
        // Null counts as no elements and clears the row. Elements beyond the number of renderers
        // are not shown.
        elements ??= [];
        foreach ((int index, SpriteRenderer picture) in magicElementRenderers.Index())
        {
            picture.Enabled = index < elements.Count;
            picture.Color = index < elements.Count ? GetColorForElement(elements[index]) : magicEmptyColor;
        }
    }

    public Color GetColorForElement(ColorType element) => element switch
    {
        ColorType.Yellow => new Color(1, 0.92156863f, 0.015686275f),
        ColorType.Red => new Color(1, 0, 0),
        ColorType.Blue => new Color(0, 0, 1),
        _ => magicEmptyColor,
    };
}
