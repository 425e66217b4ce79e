namespace Engine;

/// <summary>Children in a row, the first one at the left.</summary>
public sealed class HorizontalLayout() : LinearLayout(Axis.Horizontal);
