namespace Game;

/// <summary>A settlement of energy, or of crystals in its place, as drops show it.</summary>
/// <param name="collectValue">What is left of the recovery after the spending; below 0 for a loss.</param>
public readonly record struct EnergySettlementVisualState(
    int currentValue, int recoveryValue, int totalSpendValue, int finalValue, int collectValue, bool isCrystalMode = false);
