namespace KelmoroScript.Model;

/// <summary>What a mark does by lying where it lies.</summary>
public enum NumberEffect
{
    Gold = 0,
    Union = 1,
    Shard = 2,
    Eternity = 3,
    Crystal = 4,
    Default = 5,
}
