/*
 * Walks through the town and expects a given storylet at each house. Visit waits for the town to
 * rest, taps the house and names the storylet; Leave closes the house before the next visit. The
 * gate is visited twice, with checks on whether more is to be heard there.
 */
namespace Narrative;

/// <summary>The first visit to every house of the town.</summary>
public sealed class TownTalkScene : ListeningScene
{
    protected override void Build()
    {
        Step("enter the town", () => SampleTown.EnterAsync(TownProgress.Midway, hearsStories: true));
        // Only the count is raised; NarrativeRunContext.NoteStart would also reset how the last
        // run ended.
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
        // Besides the town being at rest, each ring has to be turned back to within 0.01 of zero
        // before the gate is tapped.
        Until("the guild has gone back to its place", () => HallRootUIPanelCtrl.IsTownAtRest
            && RingRotationManager.Instance.ringLayers.TrueForAll(ring => MathF.Abs(ring.Object.LocalRotation) < 0.01f));
        Visit<GoReadyObjectScript>("STL_GATE_1");
        // Checked between the two visits, as the gate falls quiet only after the second storylet.
        Check("more is to be heard there", () => !App.Current.Scenes.Find<GoReadyObjectScript>()!.IsQuiet);
        Visit<GoReadyObjectScript>("STL_GATE_2");
        Check("now nobody stands there", () => App.Current.Scenes.Find<GoReadyObjectScript>()!.IsQuiet);
        Pause(0.6f);
        Picture("all heard");
    }

    private void Visit<T>(string storylet)
    {
        // A tap is held back until the town has settled from the visit before.
        Until("the town is at rest", () => HallRootUIPanelCtrl.IsTownAtRest);
        // The house is tapped by the name of its script type, so T both names the step and finds
        // the target.
        Step($"tap {typeof(T).Name}", () => Tap(typeof(T).Name));
        Hear(storylet);
    }

    private void Leave() => Step("leave", () => Tap("Close"));
}
