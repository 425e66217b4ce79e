namespace Game;

/// <summary>What a run has brought in.</summary>
public sealed class SettleResult
{
    // TODO: filled once a run brings rewards home.
}
