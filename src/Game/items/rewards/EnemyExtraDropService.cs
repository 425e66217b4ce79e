namespace KelmoroScript.Reward;

/// <summary>What a kill may drop besides its own pay.</summary>
public static class EnemyExtraDropService
{
    // TODO: comes with the bag and its items.
    public static int GetBonusCrystalAmount(EnemyBasicData? enemy) => 0;

    public static Task<CurrencyGainPresentation> GrantBonusCrystalAsync(EnemyBasicData? enemy) => Task.FromResult(default(CurrencyGainPresentation));

    public static Task ApplyExtraConsumableDropsAsync(EnemyBasicData? enemy, Vector3 deathPos) => Task.CompletedTask;
}
