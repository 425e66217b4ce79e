/*
 * Lowers a blow by the player's defence, takes it from the health, and then runs the registered
 * triggers.
 */
namespace Game;

/// <summary>Takes the blows that reach the runner.</summary>
public sealed class PlayerOnAttackController : GameManagerBase<PlayerOnAttackController>
{
    public readonly EventTriggerPool<float> triggerOnAttackPool = new();

    public async Task OnAttack(float damage, IReadOnlyList<string> tags)
    {
        Log.Info($"attacked by {string.Join(',', tags)}:{damage}");
        PlayerStatusController player = PlayerStatusController.Instance;
        // A defence equal to staticDefenceVariable halves the blow: 10 costs 5 points. More
        // defence brings it nearer to zero.
        await player.ModifyHealthPoints(-damage * (1 - player.defense / (player.defense + BuffVariableStatic.staticDefenceVariable)));
        await triggerOnAttackPool.InvokeTriggers(1);
    }
}
