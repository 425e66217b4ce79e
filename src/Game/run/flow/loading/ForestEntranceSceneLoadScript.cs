namespace LoadSpace;

/// <summary>Asks the game service what the dungeon's entrance has to offer. A failure is logged and holds nobody up.</summary>
public sealed class ForestEntranceSceneLoadScript : LoadScriptBase
{
    public override Task DoLoad() => ServiceLocator.GetService<DungeonManager>() is { } dungeons
        ? Task.WhenAll(Guard.RunAsync(dungeons.queryDungeonList), Guard.RunAsync(dungeons.queryMagicScentList))
        : Task.CompletedTask;
}
