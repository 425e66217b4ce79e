namespace BuffSystem;

/// <summary>Hurts the player at every tick, as the touch of an enemy would. It changes none of their values.</summary>
public abstract class HarmfulBuff : BuffBase
{
    public override bool OnBuffStart() => true;

    public override void OnBuffPause() => throw new NotImplementedException();

    public override void OnBuffResume() => throw new NotImplementedException();

    public override Task OnBuffEnable() => Task.CompletedTask;

    public override Task OnBuffDisable() => Task.CompletedTask;

    public override void OnBuffDestroy() { }

    public override void OnBuffTick() => PlayerOnAttackController.Instance.OnAttack(getDebuffDmg(), []).Forget();
}
