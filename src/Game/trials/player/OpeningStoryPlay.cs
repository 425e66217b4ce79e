/*
 * Taps the ground of the story's timeline in each call for as long as the intro controller says
 * that it is playing.
 */
namespace Game;

/// <summary>Taps through the opening story.</summary>
public sealed class OpeningStoryPlay : ScreenPlay
{
    public override PlayPriority Priority => PlayPriority.Dialog;

    public override bool TryPlay(AutoPlayer player) =>
        OpeningStoryIntroController.IsPlaying && player.TryTap(OpeningStoryTimeline.GroundName);
}
