namespace BuffSystem;

/// <summary>Hurts the player at every tick, as the touch of an enemy would. It changes none of their values.</summary>
public abstract class HarmfulBuff : BuffBase
{
    // Only the runner of the road comes with one.
    private static PlayerOnAttackController Touch => PlayerOnAttackController.InstanceOrNull is { } present
        ? present
        : PlayerStatusController.Instance.Object.Add<PlayerOnAttackController>();

    public override bool OnBuffStart() => true;

    public override void OnBuffPause() { }

    public override void OnBuffResume() { }

    public override Task OnBuffEnable() => Task.CompletedTask;

    public override Task OnBuffDisable() => Task.CompletedTask;

    public override void OnBuffDestroy() { }

    public override void OnBuffTick() => Touch.OnAttack(getDebuffDmg(), []).Forget();
}
