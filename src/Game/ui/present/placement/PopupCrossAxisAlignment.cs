namespace Game;

/// <summary>How a popup beside its source lines up with it.</summary>
public enum PopupCrossAxisAlignment
{
    Center = 0,

    /// <summary>Their tops are level.</summary>
    StartEdge = 1,
}
