/*
 * Plays a strip's showcase clip once and then loops its idle clip, if it has one. Follow drives
 * both.
 */
namespace Game;

/// <summary>The strip follows one keyed clip, and then another for ever.</summary>
public sealed class CustomClipEffect : RunningEffect
{
    protected override void StartShowcase()
    {
        Target.Pivot = ClampNormalized(Config.customClipPivot);
        // Takes the first pose at once, so the strip does not jump when the delay ends.
        Config.showcaseClip!.Sample(Target, 0);
        Play(Follow(Config.showcaseClip, Config.GetShowcasePlaybackDuration()).WithDelay(StartDelay).OnComplete(StartIdle));
    }

    private void StartIdle()
    {
        if (Config.HasIdle)
            Loop(Follow(Config.idleClip!, Config.idleClip!.Duration));
    }

    /// <summary>
    /// Runs linearly from 0 to seconds in that many seconds, so the tween's value is the clip's own
    /// time.
    /// </summary>
    private Tween Follow(OpeningStoryClip clip, float seconds) =>
        Tween.Value(0, seconds, seconds, time => clip.Sample(Target, time)).WithEase(Ease.Linear);
}
