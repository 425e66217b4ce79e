namespace Game;

/// <summary>Strikes the enemy with the weapon or a spell, and takes the enemy's blows.</summary>
public sealed partial class PlayerController : GameManagerBase<PlayerController>
{
    // TODO: the attack waits for the weapon.
    public readonly EventTriggerPool<Dictionary<int, MistNumber>> OnSoulReleaseActions = new();

    public Task OnReceiveDamage(float damage) => PlayerStatusController.Instance.ModifyHealthPoints(-MathF.Ceiling(damage));
}
