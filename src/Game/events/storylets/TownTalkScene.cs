namespace Narrative;

/// <summary>The first visit to every house of the town.</summary>
public sealed class TownTalkScene : ListeningScene
{
    protected override void Build()
    {
        Step("enter the town", () => SampleTown.EnterAsync(TownProgress.Midway, hearsStories: true));
        Step("a run has been played", () => NarrativeDataBlackboard.Instance.Add(NarrativeRunContext.RunCountKey, 1));
        Visit<GoToAlchemyObjectScript>("STL_WORK_1");
        Leave();
        Hear("STL_TOWN_1");
        Visit<GoToShopObjectScript>("STL_SHOP_1");
        Leave();
        Visit<GoToWarriorsObjectScript>("STL_WARRIOR_1");
        Leave();
        Visit<GoToInventoryObjectScript>("STL_STOCK_1");
        Leave();
        Visit<GoToAchievementObjectScript>("STL_FAME_1");
        Leave();
        Visit<GoToGuildObjectScript>("STL_GUILD_0");
        Visit<GoReadyObjectScript>("STL_GATE_1");
    }

    private void Visit<T>(string storylet)
    {
        Until("the town is at rest", () => HousePlay.IsTownAtRest);
        Step($"tap {typeof(T).Name}", () => Tap(typeof(T).Name));
        Hear(storylet);
    }

    private void Leave() => Step("leave", () => Tap("Close"));
}
