/*
 * Holds the colliders that are running, as each adds and removes itself, and the owners that
 * currently block the pointer.
 */
namespace Engine;

/// <summary>The colliders that stand in the world, and what keeps the pointer from them.</summary>
internal sealed class ColliderSystem
{
    private readonly List<Collider> colliders = [];
    private readonly List<EngineObject> blockers = [];

    public IReadOnlyList<Collider> All => colliders;

    public IWorldPicker? Picker { get; set; }

    public bool IsBlocked
    {
        get
        {
            // Block admits no null, so this drops owners destroyed since, which would otherwise
            // block for ever.
            blockers.RemoveAll(static owner => owner == null);
            return blockers.Count > 0;
        }
    }

    public void Add(Collider collider) => colliders.Add(collider);

    public void Remove(Collider collider) => colliders.Remove(collider);

    public void Block(EngineObject owner)
    {
        // An owner counts once, so one Unblock ends any number of its Blocks.
        if (owner != null && !blockers.Contains(owner))
            blockers.Add(owner);
    }

    public void Unblock(EngineObject owner) => blockers.Remove(owner);
}
