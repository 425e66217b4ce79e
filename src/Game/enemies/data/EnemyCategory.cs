/*
 * Ranks enemies; the rank picks their table and starting chains.
 */
namespace KelmoroScript.Enemy.model;

public enum EnemyCategory
{
    Minion = 0,
    Elite = 1,
    Boss = 2,
}
