namespace Game;

/// <summary>What the game service says about the player's dungeons, and the scents chosen for the next run.</summary>
public sealed class DungeonManager : Component
{
    // TODO: the rest comes with the game service.
    public List<ItemSO> selectedMagicScents = [];

    public Task queryDungeonList() => Task.CompletedTask;

    public Task queryMagicScentList() => Task.CompletedTask;
}
