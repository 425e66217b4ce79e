namespace Game;

/// <summary>右门神: bars the right slot.</summary>
public sealed class Enemy810067() : SlotBlockerEnemy("右侧封锁", "right_lock_icon")
{
    protected override int[] SealedSlots => [SlotPlacement.Count - 1];

    protected override string Place => "最右侧";
}
