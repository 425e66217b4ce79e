namespace Game;

/// <summary>衔环铺首: bars the middle slot.</summary>
public sealed class Enemy810066() : SlotBlockerEnemy("中间封锁", "middle_lock_icon")
{
    protected override int[] SealedSlots => SlotPlacement.Middle();
}
