namespace Game;

/// <summary>Heals so many points and a share of the maximum.</summary>
public abstract class HealingItem(float points = 0, float share = 0) : OperationScript
{
    public const string NoNeed = "生命值已满";

    public sealed override string RefusalText => NoNeed;

    /// <summary>Whether anything would come of a healing now.</summary>
    public static bool IsNeeded => Player.healthPoints < Player.maxHealthPoints || FeedsBlessing;

    /// <summary>Some blessings live on each use, others on what is healed past the maximum.</summary>
    private static bool FeedsBlessing => GamePlayInfo.Current.OwnedBuffs.Any(owned => owned.rogueLogic is IFedByItems { IsHungry: true })
        || Player.OnOverhealAction.HasBlessing || Player.OnHealthRecoveryResolvedAction.HasBlessing;

    public sealed override bool CanUse() => IsNeeded;

    public override Task DoEffectAsync(ItemUseContext context) => Player.ModifyHealthPoints(points + Player.maxHealthPoints * share);
}
