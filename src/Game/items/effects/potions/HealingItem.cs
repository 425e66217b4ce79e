namespace Game;

/// <summary>Heals so many points and a share of the maximum.</summary>
public abstract class HealingItem(float points = 0, float share = 0) : OperationScript
{
    /// <summary>Whether anything would come of a healing now.</summary>
    public static bool IsHealingOfUse => Player.healthPoints < Player.maxHealthPoints || FeedsBlessing;

    public sealed override bool IsOfUse => IsHealingOfUse;

    /// <summary>Some blessings live on each use, others on what is healed past the maximum.</summary>
    private static bool FeedsBlessing => GamePlayInfo.Current.OwnedBuffs.Any(owned => owned.rogueLogic is IFedByItems { IsHungry: true })
        || Player.OnOverhealAction.HasBlessing || Player.OnHealthRecoveryResolvedAction.HasBlessing;

    public override Task DoEffectAsync(ItemUseContext context) => Player.ModifyHealthPoints(points + Player.maxHealthPoints * share);
}
