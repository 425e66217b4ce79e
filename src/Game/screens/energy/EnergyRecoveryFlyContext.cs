namespace Game;

/// <summary>What one flame of returning energy knows about its flight.</summary>
public sealed class EnergyRecoveryFlyContext : Component
{
    public event Action<EnergyRecoveryFlyContext>? Arrived;

    public SceneObject SourceMarkObject { get; set; } = null!;
    public RectNode TargetRect { get; set; } = null!;
    public Vector3 SourceWorldPosition { get; set; }
    public Vector3 TargetWorldPosition { get; set; }
    public int MarkValue { get; set; }

    /// <summary>Its share of the energy that returns.</summary>
    public float SettlementUnits { get; set; }
    public float Duration { get; set; }

    /// <summary>Its mark's place among all that give energy back.</summary>
    public int SequenceIndex { get; set; }
    public int SequenceCount { get; set; }
    public bool HasArrived { get; private set; }

    /// <summary>Only the first call counts.</summary>
    public void NotifyArrived()
    {
        if (HasArrived)
            return;
        HasArrived = true;
        Arrived?.Invoke(this);
    }
}
