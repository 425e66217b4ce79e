namespace Game;

/// <summary>Backs slowly out of a close-up; then the strip drifts up and down.</summary>
public sealed class GateZoomOutEffect : RunningEffect
{
    protected override void StartShowcase()
    {
        Target.Object.LocalScale = BaseScale * MathF.Max(Config.gateShowcaseStartScale, 1);
        Play(Target.Object.ScaleTo(BaseScale, Config.GetShowcasePlaybackDuration())
            .WithEase(Ease.InOutSine).WithDelay(StartDelay).OnComplete(StartIdle));
    }

    private void StartIdle()
    {
        if (Config.HasIdle)
            Loop(CreateWaveCycle(Config.gateIdlePanAmplitude, 0, Config.gateIdlePanCycleDuration));
    }
}
