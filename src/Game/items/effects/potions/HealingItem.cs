namespace Game;

/// <summary>Heals so many points and a share of the maximum.</summary>
public abstract class HealingItem(float points = 0, float share = 0) : OperationScript
{
    public sealed override string RefusalText => "生命值已满";

    /// <summary>Some blessings live on each use, others on what is healed past the maximum.</summary>
    private static bool FeedsBlessing => GamePlayInfo.Current.OwnedBuffs.Any(owned => owned.rogueLogic is IFedByItems { IsHungry: true })
        || Player.OnOverhealAction.HasBlessing || Player.OnHealthRecoveryResolvedAction.HasBlessing;

    public sealed override bool CanUse() => Player.healthPoints < Player.maxHealthPoints || FeedsBlessing;

    public override Task DoEffectAsync(ItemUseContext context) => Player.ModifyHealthPoints(points + Player.maxHealthPoints * share);
}
