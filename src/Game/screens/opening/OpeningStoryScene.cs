/*
 * Plays the opening story as a scripted scene and takes a picture at each named moment. Build
 * lists the steps: the first starts the playback and keeps its task, See waits for each page
 * before its pictures, and two taps carry the last page to its end. The closing step passes only
 * once that task has completed with true.
 */
namespace Game;

/// <summary>The opening story, page by page: the first three by themselves, the last by taps.</summary>
public sealed class OpeningStoryScene : ScreenScene
{
    private Task<bool> playback = null!;

    protected override void Build()
    {
        Step("start a first run", () =>
        {
            ShowDesk();
            SampleRun.Start();
            DataMgr.HasToldEverything = false;
            playback = OpeningStoryIntroController.PlayIfNeededAsync();
        });
        See(0, (0.8f, "the strips slide in"), (5.6f, "the bottle"));
        See(1, (3.8f, "the cork pops"), (3.2f, "the fall"));
        See(2, (2.05f, "the blade glints"), (2, "the marks wake"));
        See(3, (3.6f, "the road is traced"));
        Step("tap for the rest", () => Tap(OpeningStoryTimeline.GroundName));
        Pause(0.3f);
        Picture("the road");
        Step("tap to go on", () => Tap(OpeningStoryTimeline.GroundName));
        Until("it is told", () => playback is { IsCompletedSuccessfully: true, Result: true }, seconds: 2);
    }

    /// <summary>
    /// Each After counts from the picture before it, not from the opening of the page: on page 0
    /// the bottle comes 0.8 + 5.6 = 6.4 seconds in.
    /// </summary>
    private void See(int page, params (float After, string Name)[] moments)
    {
        Until($"page {page + 1} is open", () => App.Current.Scenes.Find<OpeningStoryIntroController>() is { } teller
            && teller.Object.FindDeep(OpeningStoryTimeline.NameOf(page)) is { Active: true });
        foreach ((float after, string name) in moments)
        {
            Pause(after);
            Picture(name);
        }
    }
}
