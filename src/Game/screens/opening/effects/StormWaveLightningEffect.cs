/*
 * Sways the strip in an endless wave and lays an additive copy of its picture over it, whose alpha
 * makes the lightning. The wave runs on through showcase and idle, while the bursts change over:
 * an opening burst first, then at ShowcaseEnd a looping one with pauses. Both bursts drive the
 * same flash image, so only one may be running.
 */
namespace Game;

/// <summary>The strip sways, and lightning adds its own picture to it in bursts.</summary>
public sealed class StormWaveLightningEffect : RunningEffect
{
    private Image flash = null!;

    protected override void StartShowcase()
    {
        // Read before the flash is added, so that the search cannot find the flash itself.
        Sprite? picture = Target.Object.GetInChildren<Image>(includeInactive: true) is { } source ? source.Sprite : null;
        flash = AddLight(Target.Object, "LightningAdditiveFlash", picture, Config.lightningFlashTint.WithAlpha(0));
        Spawn(flash.Object);
        Loop(CreateWaveCycle(Config.stormShowcaseWaveAmplitude, Config.stormShowcaseRotationAmplitude, Config.stormIdleWaveCycleDuration)
            .WithDelay(StartDelay));
        Tween opening = Play(AppendLightningBurst(AfterStartDelay(), emphasizeFirstFlash: true));
        Play(Tween.After(ShowcaseEnd, () =>
        {
            // Finishes an opening burst that outlasts the showcase, so that it does not pull at
            // the flash's alpha against the idle loop.
            opening.Complete();
            StartIdle();
        }));
    }

    private void StartIdle() => Loop(
        AppendLightningBurst(new Sequence().AppendInterval(Config.lightningIdleLeadPause), emphasizeFirstFlash: false)
            .AppendInterval(Config.lightningIdlePause));

    private Sequence AppendLightningBurst(Sequence sequence, bool emphasizeFirstFlash)
    {
        bool isDouble = Config.lightningFlashCount >= 2;
        float peak = Clamp01(Config.lightningFlashPeakAlpha);
        // A half duration of 0.1 gives a rise of 0.05 s and a fall of 0.2 s: a sharp strike that
        // dies away slowly.
        float rise = MathF.Max(Config.lightningFlashHalfDuration / 2, 0.01f);
        float fall = MathF.Max(Config.lightningFlashHalfDuration * 2, 0.04f);
        if (emphasizeFirstFlash)
            Flash(Clamp01(Config.lightningShowcaseFirstFlashPeakAlpha), MathF.Max(fall, Config.lightningShowcaseFirstFlashReleaseDuration));
        else
            Flash(isDouble ? peak * 0.75f : peak, fall);
        if (!isDouble)
            return sequence;
        sequence.AppendInterval(Config.lightningFlashGap);
        return Flash(peak, fall);

        Sequence Flash(float top, float release) =>
            sequence.Append(flash.FadeTo(top, rise)).Append(flash.FadeTo(0, release).WithEase(Ease.OutCubic));
    }
}
