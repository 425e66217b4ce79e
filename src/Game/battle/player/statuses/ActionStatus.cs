namespace Game;

/// <summary>What raises the player's next attack.</summary>
public enum ActionStatus
{
    StrongAttack = 0,
    ArmorBreak = 1,
    Counter = 2,
    Charge = 3,
}
