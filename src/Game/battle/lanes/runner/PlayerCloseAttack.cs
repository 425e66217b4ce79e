namespace Game;

/// <summary>Frees the runner for other actions when its animator leaves the state of an attack.</summary>
public sealed class PlayerCloseAttack : Component
{
    public const string State = "Attack";

    private bool wasAttacking;

    protected override void OnLateStep()
    {
        bool isAttacking = Object.Get<Animator>() is { CurrentState: State };
        if (wasAttacking && !isAttacking)
            PlayerMotionController.Instance.restoreAction();
        wasAttacking = isAttacking;
    }
}
