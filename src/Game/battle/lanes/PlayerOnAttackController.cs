namespace Game;

/// <summary>Takes the damage of a touch or a tick, less what the player's defence holds off.</summary>
public sealed class PlayerOnAttackController : GameManagerBase<PlayerOnAttackController>
{
    private const float HalvingDefense = 1000;

    public readonly EventTriggerPool<float> triggerOnAttackPool = new();

    // TODO: its sensor and its place in a scene come with the running of lanes.
    public void OnAttack(float damage, IReadOnlyList<string> tags)
    {
        Log.Info($"attacked by {string.Join(',', tags)}:{damage}");
        PlayerStatusController player = PlayerStatusController.Instance;
        player.ModifyHealthPoints(-damage * (1 - player.defense / (player.defense + HalvingDefense))).Forget();
        triggerOnAttackPool.InvokeTriggers(1).Forget();
    }
}
