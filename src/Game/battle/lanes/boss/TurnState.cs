/*
 * Names the side whose turn BossManager plays; GameCoreLogic switches between them.
 */
namespace KelmoroScript.SceneSystem;

public enum TurnState
{
    BossTurn = 0,
    PlayerTurn = 1,
}
