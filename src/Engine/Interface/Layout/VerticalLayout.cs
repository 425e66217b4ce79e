namespace Engine;

/// <summary>Children in a column, the first one at the top.</summary>
public sealed class VerticalLayout() : LinearLayout(Axis.Vertical);
