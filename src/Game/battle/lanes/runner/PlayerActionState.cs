namespace Game;

/// <summary>An action interrupts those that are not above it.</summary>
public enum PlayerActionState
{
    None = 0,
    Attacked = 1,
    Attacking = 2,
    PowerUp = 3,
    HitObstacle = 4,
    Stunned = 5,
    SpecialAttack = 6,
    SpecialAttackFar = SpecialAttack,
}
