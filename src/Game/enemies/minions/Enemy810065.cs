namespace Game;

/// <summary>左门神: bars the left slot.</summary>
public sealed class Enemy810065() : SlotBlockerEnemy("左侧封锁", "left_lock_icon")
{
    protected override int[] SealedSlots => [0];
}
