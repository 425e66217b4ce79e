namespace HourGlassSpace;

/// <summary>The magic scents that make a run harder.</summary>
public sealed class MagicScentManager
{
    // TODO: no scent can be selected until the town offers them.
    private static readonly GameLocal<MagicScentManager> instance = new(() => new MagicScentManager());

    public static MagicScentManager Instance => instance.Value;

    public void SetCurrentContainer(int containerOid) { }

    public List<ContainerScentSelection> CreateContainerSelectionSnapshot(int containerOid) => [];

    public float GetPlayerMaxHealthGainMultiplier() => 1;

    public int GetEnergyCostIncreaseLevel() => 0;

    public float GetShopPriceMultiplier() => 1;

    public float GetShopRefreshPenaltyChance() => 0;

    public int GetEngravingSlotReduction() => 0;

    public void ApplyEnemyGeneratedEffects(EnemyBasicData enemy) { }
}
