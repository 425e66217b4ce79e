/*
 * Keeps the runner's movement and action side by side and mirrors them into the animator's flags
 * and triggers. SetActionState and SetMovementState may refuse a request, while the Transition
 * methods and RecoverToNormalMove skip those checks; both ways end in TransitionToState, which
 * writes the two states. PlayerMoveController reports jumps and landings, and PlayerCloseAttack
 * calls restoreAction once the animator has left the attack.
 */
namespace Game;

/// <summary>What the runner's figure is doing: a movement and an action at once, which it tells its animator.</summary>
public sealed class PlayerMotionController : GameManagerBase<PlayerMotionController>
{
    public Animator? _animator;

    public PlayerMovementState Movement { get; private set; }

    public PlayerActionState Action { get; private set; }

    /// <summary>From 0 to 2: how fast the legs go.</summary>
    public float RunSpeed { get; private set; } = 1;

    private bool IsStunned => Action == PlayerActionState.Stunned;

    /// <returns>False while a higher action goes on.</returns>
    public bool SetActionState(PlayerActionState state)
    {
        // The order of the enum's values is their rank. An equal action passes, so an attack may
        // follow one that has not been restored yet.
        if (state < Action)
            return false;
        TransitionToState(Movement, state);
        return true;
    }

    public void Attacked() => SetActionState(PlayerActionState.Attacked);

    public void PowerUp() => SetActionState(PlayerActionState.PowerUp);

    public void HitObstacle() => SetActionState(PlayerActionState.HitObstacle);

    public void GetStunned() => SetActionState(PlayerActionState.Stunned);

    public bool AttackAnime() => Attack(PlayerActionState.Attacking, "AttackClose");

    public bool PerformSpecialAttack() => Attack(PlayerActionState.SpecialAttack, "SpecialAttack");

    public bool PerformSpecialAttackFar() => Attack(PlayerActionState.SpecialAttackFar, "SpecialAttackFar");

    /// <summary>An attack has been shown to its end.</summary>
    public void restoreAction()
    {
        // Spares an action that has replaced the attack meanwhile, such as a stun.
        if (Action is PlayerActionState.Attacking or PlayerActionState.SpecialAttack)
            TransitionToState(Movement, PlayerActionState.None);
    }

    /// <summary>
    /// A runner that runs accepts only Jumping and Idle, so a second request to run is refused.
    /// From Jumping only Landing is accepted; from Idle or Landing any movement is. A stun refuses
    /// them all.
    /// </summary>
    public bool CanTransitionMovementState(PlayerMovementState next) => !IsStunned && (Movement == PlayerMovementState.NormalRunning
        ? next is PlayerMovementState.Jumping or PlayerMovementState.Idle
        : next == PlayerMovementState.Landing || Movement != PlayerMovementState.Jumping);

    public bool SetMovementState(PlayerMovementState next)
    {
        if (!CanTransitionMovementState(next))
            return false;
        TransitionToState(next, Action);
        return true;
    }

    public void MoveJumping() => SetMovementState(PlayerMovementState.Jumping);

    public void MoveIdle() => SetMovementState(PlayerMovementState.Idle);

    public void MoveNormalRunning() => SetMovementState(PlayerMovementState.NormalRunning);

    public void MoveLanding()
    {
        // Landing lasts only for this call: a jump can give way to nothing else, and running is
        // accepted after it. A refused landing, as when the runner never left the running state,
        // plays nothing.
        if (!SetMovementState(PlayerMovementState.Landing))
            return;
        Trigger("Land");
        MoveNormalRunning();
    }

    /// <summary>
    /// 5 gives 1, 10 gives 2, and more than 10 still gives 2.
    /// </summary>
    public void setRunSpeed(float speed) => RunSpeed = Math.Clamp(speed / 10 * 2, 0, 2);

    /// <summary>
    /// Leads out of a stun, during which SetMovementState refuses everything and SetActionState any
    /// lower action.
    /// </summary>
    public void RecoverToNormalMove() => TransitionToState(PlayerMovementState.NormalRunning, PlayerActionState.None);

    public void TransitionToStunned() => TransitionToState(Movement, PlayerActionState.Stunned);

    public void TransitionToHitObstacle() => TransitionToState(Movement, PlayerActionState.HitObstacle);

    public void TransitionToAttacked() => TransitionToState(Movement, PlayerActionState.Attacked);

    /// <summary>Whatever goes on.</summary>
    public void TransitionToState(PlayerMovementState movement, PlayerActionState action)
    {
        Action = action;
        Movement = IsStunned ? PlayerMovementState.Idle : movement;
        // During Attacked the animator keeps its former flags, even if the movement changes; the
        // next transition to another action brings them up to date.
        if (Action != PlayerActionState.Attacked)
            UpdateAnimator();
    }

    protected override void OnStart()
    {
        // Movement already starts as NormalRunning, the zero value, so this request is normally
        // refused and the flags need the direct call below.
        MoveNormalRunning();
        UpdateAnimator();
    }

    private bool Attack(PlayerActionState state, string trigger)
    {
        if (!SetActionState(state))
            return false;
        Trigger(trigger);
        return true;
    }

    private void Trigger(string name)
    {
        if (_animator != null)
            _animator.Trigger(name);
    }

    private void UpdateAnimator()
    {
        if (_animator == null)
            return;
        _animator.Set("IsRunning", Movement == PlayerMovementState.NormalRunning);
        _animator.Set("IsJumping", Movement == PlayerMovementState.Jumping);
        _animator.Set("IsIdle", Movement == PlayerMovementState.Idle);
        _animator.Set("IsPowerUp", Action == PlayerActionState.PowerUp);
        _animator.Set("IsHitObstacle", Action == PlayerActionState.HitObstacle);
        _animator.Set("IsStunned", IsStunned);
    }
}
