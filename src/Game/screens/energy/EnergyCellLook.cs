namespace Game;

/// <summary>How one cell of the energy bar looks. A red one remembers the colour of the energy that it stands for.</summary>
public readonly record struct EnergyCellLook(LayeredCellRole Role, float Fill, LayeredCellRole Beneath = LayeredCellRole.Hidden);
