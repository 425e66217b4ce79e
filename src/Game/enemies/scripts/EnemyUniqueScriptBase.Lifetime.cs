namespace Game;

/// <summary>Nothing that a unit starts or lays on the player outlasts it, however it leaves.</summary>
public partial class EnemyUniqueScriptBase
{
    private readonly Stack<Action> undoSteps = [];

    /// <summary>What it has really taken of the player's attack power, which never falls below 1.</summary>
    public float AttackTaken { get; private set; }

    /// <summary>Runs once: when its death step ends, or when it is destroyed without one.</summary>
    public void WhenGone(Action undo) => undoSteps.Push(undo);

    /// <summary>Starts a step that nobody awaits. A failure is logged; the step ends at its first wait after the unit has gone.</summary>
    public void StartDetached(Func<Task> step) => Guard.RunAsync(step, GetType().Name).Forget();

    /// <summary>The wait behind all banners, speeches and pauses. A show that fails is logged, and the script goes on.</summary>
    /// <exception cref="OperationCanceledException">The unit has gone: the waiting step ends here, silently.</exception>
    public async Task Present(Func<Task> show)
    {
        if (this != null)
            await Guard.RunAsync(show);
        if (this == null)
            throw new OperationCanceledException();
    }

    /// <summary>Lowers the player's attack power until it is given back or the unit has gone. No save keeps the cut.</summary>
    public void TakeAttack(float amount)
    {
        if (PlayerStatusController.InstanceOrNull is not { } player)
            return;
        AttackTaken += player.WithholdAttackPower(amount);
        WhenGone(() => GiveAttackBack(player));
    }

    public void GiveAttackBack() => GiveAttackBack(PlayerStatusController.InstanceOrNull);

    /// <summary>Sets the player's chance to hit until it is set again or the unit has gone.</summary>
    public void SetPlayerAccuracy(float chance)
    {
        if (PlayerStatusController.InstanceOrNull is not { } player)
            return;
        player.SetAccurate(chance);
        WhenGone(() => player.SetAccurate(1));
    }

    protected override void OnDestroyed() => Undo();

    private void GiveAttackBack(PlayerStatusController? player)
    {
        float taken = AttackTaken;
        AttackTaken = 0;
        if (player != null && taken != 0)
            player.ReleaseAttackPower(taken);
    }

    private void Undo()
    {
        while (undoSteps.TryPop(out Action? undo))
            Guard.Run(undo);
    }
}
