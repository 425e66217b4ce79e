namespace KelmoroScript.Model;

/// <summary>How often an item was used in the run.</summary>
public sealed class ItemCount
{
    public int Oid { get; set; }
    public int Count { get; set; }
}
