/*
 * Keys under which UIObjectPool files its queues of idle objects.
 */
namespace Game;

public enum PoolTag
{
    None = 0,
    DropItemCrystal = 1,
    DropItemGold = 2,
    TreatmentIcon = 3,
    AttackAddIcon = 4,
    EnemySpeechBubble = 5,
}
