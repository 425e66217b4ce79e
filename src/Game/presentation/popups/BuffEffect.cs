namespace Game;

/// <summary>What a popup says about a changed value.</summary>
/// <param name="additionStr">Shown as it is, with its sign and unit.</param>
/// <param name="isPositiveNum">The change favours the player.</param>
public sealed record BuffEffect(BuffEffectType buffAdditionType = BuffEffectType.None, string additionStr = "", bool isPositiveNum = false);
