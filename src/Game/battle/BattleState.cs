namespace Game;

/// <summary>Where one fight stands.</summary>
public enum BattleState
{
    /// <summary>Bring in the enemy or show the combat map.</summary>
    Initial = 0,
    PlayerAttackTurn = 1,
    EnemyTurn = 2,

    /// <summary>The enemy prepares and the hand is drawn; then the player's choice is awaited.</summary>
    EnemyPrepareTurn = 3,
    DamageResolution = 4,

    /// <summary>No battle has started in this scene.</summary>
    Default = 5,

    /// <summary>The enemy is beaten: the run flow takes over.</summary>
    GameMoveState = 6,
}
