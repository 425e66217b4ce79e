/*
 * Checks that timelines come to their end under trouble: the opening while play is halted, and a
 * portal whose timeline is destroyed on the way. The opening must be over and play resumed before
 * the fight starts, in which the portals are opened.
 */
namespace Game;

/// <summary>The opening of a run, and the way through a portal.</summary>
public sealed class RoomTimelinesScene : RunningScene
{
    /// <summary>
    /// The portal being played, which the Until steps watch.
    /// </summary>
    private Task playing = Task.CompletedTask;

    private static BattleEffectController Presenter => BattleEffectController.Instance;

    protected override void Build()
    {
        Step("start a run", () =>
        {
            DataMgr.HasToldEverything = true;
            App.Current.Scenes.Load("GameLoadScene");
        });
        Until("the land is named", () => App.Current.Scenes.Find("LandName") != null);
        // With time halted, TimelineBaseCtrl switches its timeline to unscaled time, so the name
        // must still fade out.
        Step("halt play, as the menu does", () => GameManager.Instance.PauseGame(Presenter));
        Pause(0.8f);
        Picture("opening");
        Until("the name is gone all the same", () => App.Current.Scenes.Find("LandName") == null);
        Step("go on", () => GameManager.Instance.ResumeGame(Presenter));

        StartFight(new BattlePlan());
        Step("open a portal", () => { playing = Presenter.PlayPortal(onComplete: null); });
        Pause(0.45f);
        Picture("portal");
        Until("it has closed", () => playing.IsCompleted);
        Step("open another, and lose its timeline", () =>
        {
            playing = Presenter.PlayPortal(onComplete: null);
            // Whoever awaits the portal must not hang because the timeline it waits for is gone.
            Presenter.roomPortalEnterTimeline!.Object.Destroy();
        });
        Until("it closes all the same", () => playing.IsCompleted);
    }
}
