using System.Text.Json.Nodes;

namespace KelmoroScript.Model;

/// <summary>
/// A saved blessing. <see cref="BuffParam"/> is the live effect's own object, so what the effect stores is saved with it.
/// </summary>
public sealed class Buff : IEquatable<Buff>
{
    public string? BuffName { get; set; }
    public string? BuffType { get; set; }
    public int Oid { get; set; }
    public int BuffRarity { get; set; }
    public JsonObject? BuffParam { get; set; }
    public long InstanceId { get; set; }

    /// <summary>The place in the player's order; the largest number stands for none yet.</summary>
    public int OrderIndex { get; set; } = int.MaxValue;

    public bool Equals(Buff? other)
    {
        if (other is null)
            return false;
        return InstanceId > 0 && other.InstanceId > 0 ? InstanceId == other.InstanceId : Oid == other.Oid;
    }

    public override bool Equals(object? other) => Equals(other as Buff);

    public override int GetHashCode() => InstanceId > 0 ? InstanceId.GetHashCode() : Oid.GetHashCode();
}
