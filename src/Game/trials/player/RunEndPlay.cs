/*
 * Taps the curtain's continue button while the run is terminating, and does nothing without a
 * GameManager.
 */
namespace Game;

/// <summary>Leaves a run that has ended.</summary>
public sealed class RunEndPlay : ScreenPlay
{
    public override PlayPriority Priority => PlayPriority.Panel;

    public override bool TryPlay(AutoPlayer player) =>
        GameManager.InstanceOrNull is { IsRunTerminating: true } && player.TryTap(RunEndCurtain.ContinueButton);
}
