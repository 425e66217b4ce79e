namespace Game;

/// <summary>What the end of a turn gives back and charges, in points of energy. The preview shows it and the battle pays it.</summary>
public readonly record struct EnergyBill(int Gain, int Payment, int ScentCost = 0, int SelfDestructCost = 0);
