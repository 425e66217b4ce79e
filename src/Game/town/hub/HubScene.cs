namespace Game;

/// <summary>The town on a new save, in the middle of the game and with everything owned.</summary>
public sealed class HubScene : TownScene
{
    protected override void Build()
    {
        foreach (TownProgress progress in Enum.GetValues<TownProgress>())
        {
            EnterTown(progress);
            Pause(1);
            Picture($"{progress}");
        }
    }
}
