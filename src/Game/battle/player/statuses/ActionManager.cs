/*
 * Holds the statuses that wait for the player's attack, keyed by kind. AddStatus stacks onto an
 * existing entry or creates one through CreateStatusEffect. ApplyAllEffects hands the player to
 * each effect, and the Clear methods pick entries by a condition, undo their effect and drop them.
 */
namespace Game;

/// <summary>Keeps the player's attack statuses, one of each kind, until an attack uses them up.</summary>
public sealed class ActionManager : GameManagerBase<ActionManager>
{
    public readonly Dictionary<ActionStatus, StatusEffect> activeStatuses = [];

    public void AddStatus(ActionStatus statusType, ColorType colorType, int stacks = 1)
    {
        if (activeStatuses.TryGetValue(statusType, out StatusEffect? active))
        {
            // The existing effect keeps its first colour and colorType is ignored; 2 stacks added
            // to 1 give 3.
            active.Stacks += stacks;
            return;
        }
        // Counter and unknown kinds end here, so they never enter the dictionary.
        if (CreateStatusEffect(statusType, stacks, colorType) is not { } effect)
            return;
        activeStatuses[statusType] = effect;
        if (statusType == ActionStatus.Charge)
            PlayerStatusController.Instance.ModifyIsCharging(true);
    }

    public static StatusEffect? CreateStatusEffect(ActionStatus statusType, int stacks, ColorType colorType)
    {
        switch (statusType)
        {
            case ActionStatus.StrongAttack:
                return new StrongAttackEffect(colorType, stacks);
            case ActionStatus.ArmorBreak:
                return new ArmorBreakEffect(colorType, stacks);
            case ActionStatus.Charge:
                return new ChargeEffect(colorType, stacks);
            case ActionStatus.Counter:
                Log.Warning("Counter status is deprecated and will be ignored.");
                return null;
            default:
                Log.Error($"未知状态类型: {statusType}");
                return null;
        }
    }

    public void ApplyAllEffects()
    {
        foreach (StatusEffect effect in activeStatuses.Values)
            effect.ApplyEffect(PlayerStatusController.Instance);
    }

    public void ClearAttackStatuses() => Clear(effect => effect.ClearedOnAttack);

    public void ClearTurnEndStatuses() => Clear(effect => effect.ClearedOnTurnEnd);

    public void ClearStatus(ActionStatus statusType) => Clear(effect => effect.StatusType == statusType);

    /// <summary>
    /// Reads the player's flag, which AddStatus raises with a new Charge entry, and not the
    /// dictionary.
    /// </summary>
    public bool IsAttackBlocked() => PlayerStatusController.Instance.isCharging;

    private void Clear(Func<StatusEffect, bool> isDue)
    {
        // The copy lets entries leave the dictionary while the loop runs.
        foreach (StatusEffect effect in activeStatuses.Values.Where(isDue).ToArray())
        {
            // Without a player there is nothing to take back, but the entry still goes.
            if (PlayerStatusController.InstanceOrNull is { } player)
                effect.RemoveEffect(player);
            activeStatuses.Remove(effect.StatusType);
        }
    }
}
