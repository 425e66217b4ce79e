namespace Game;

/// <summary>The sides of its source on which a popup may stand.</summary>
public enum PopupExpandMode
{
    /// <summary>Above, else below.</summary>
    VerticalOnly = 0,

    /// <summary>Right or left, the roomier side first.</summary>
    HorizontalOnly = 1,

    /// <summary>The roomiest side first.</summary>
    AllDirections = 2,

    /// <summary>Above, else right, left, below.</summary>
    AbovePreferredThenSide = 3,
}
