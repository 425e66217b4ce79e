namespace LoadSpace;

/// <summary>Asks the game service what the dungeon's entrance has to offer.</summary>
public sealed class ForestEntranceSceneLoadScript : LoadScriptBase
{
    public override Task DoLoad() => ServiceLocator.GetService<DungeonManager>() is { } dungeons
        ? Task.WhenAll(dungeons.queryDungeonList(), dungeons.queryMagicScentList())
        : Task.CompletedTask;
}
