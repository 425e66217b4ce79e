/*
 * Puts two counter-rotating stars under one root and animates the root's fade and scale together.
 * The showcase chains three glints and a fade-out, then hands over to StartIdle, which loops a
 * similar chain with pauses around it. The spins are separate loops that run through both phases.
 * Without a sprite nothing is built and no idle follows.
 */
namespace Game;

/// <summary>A turning star that flashes twice, and glints again from time to time.</summary>
public sealed class SwordFlareEffect : RunningEffect
{
    private const float RestScale = 0.82f;

    private Flare flare = null!;

    private float PeakScale => Math.Clamp(Config.swordFlarePeakScale, 1, 1.6f);

    protected override void StartShowcase()
    {
        if (Config.swordFlareSprite is null)
        {
            Log.Warning($"{OpeningStoryIntroController.LogPrefix}SwordFlare requires a flare sprite.");
            return;
        }
        flare = AddFlare(
            "SwordFlare", Config.swordFlarePosition, Config.swordFlareSize, Config.swordFlareSprite,
            Config.swordFlareOuterTint, Config.swordFlareInnerTint, innerShare: 0.68f);
        flare.Root.LocalScale = new Vector2(RestScale);
        Spin(flare.Outer, 360, Config.swordFlareOuterRotationDuration);
        // The inner star begins at 45 degrees, so -315 is one full turn backwards and the loop
        // restarts without a jump.
        Spin(flare.Inner, -315, Config.swordFlareInnerRotationDuration);

        // The shares 0.16, 0.2, 0.2 and 0.44 add up to 1, so the flash fills the showcase exactly;
        // changing one means adjusting another.
        float whole = Config.GetShowcasePlaybackDuration();
        Sequence flash = AfterStartDelay();
        Glint(flash, 1, PeakScale, 0.16f * whole, Ease.OutQuad);
        Glint(flash, 0.5f, 0.92f, 0.2f * whole, Ease.InOutSine);
        Glint(flash, 0.9f, 1.12f, 0.2f * whole, Ease.OutSine);
        Play(GoOut(flash, 0.44f * whole).OnComplete(StartIdle));
    }

    private void StartIdle()
    {
        // Idle glints have fixed lengths, 1.11 s in all; only the pauses come from the config.
        Sequence glint = new Sequence().AppendInterval(Config.swordFlareIdleLeadPause);
        Glint(glint, 0.78f, PeakScale, 0.18f, Ease.OutQuad);
        Glint(glint, 0.32f, 0.94f, 0.28f, Ease.InOutSine);
        Glint(glint, 0.7f, 1.12f, 0.2f, Ease.OutSine);
        Loop(GoOut(glint, 0.45f).AppendInterval(Config.swordFlareIdlePause));
    }

    private void Glint(Sequence sequence, float alpha, float scale, float seconds, EaseFunction ease) =>
        sequence.Append(flare.Fade.FadeTo(alpha, seconds).WithEase(ease)).Join(flare.Root.ScaleTo(scale, seconds).WithEase(ease));

    /// <summary>
    /// Ends unseen and at RestScale, the state from which the next glint grows.
    /// </summary>
    private Sequence GoOut(Sequence sequence, float seconds) => sequence
        .Append(flare.Fade.FadeTo(0, seconds).WithEase(Ease.InCubic)).Join(flare.Root.ScaleTo(RestScale, seconds).WithEase(Ease.InSine));
}
