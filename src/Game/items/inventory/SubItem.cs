namespace inventoryLocalSystem;

/// <summary>How many of an owned item were used.</summary>
public sealed class SubItem
{
    public long ServerId { get; set; }
    public int Oid { get; set; }
    public long Num { get; set; }
}
