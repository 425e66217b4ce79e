/*
 * Sends a vertical sine wave through the characters by shifting their corners, each character a
 * fixed delay behind the previous one.
 */
namespace Game;

public sealed class CharWaveEffect(float amplitude = 6, float frequency = 1.1f, float charPhaseDelay = 0.1f) : DamageTextEffect
{
    public override void OnShow(DamageTextEffectContext context) => context.Owner.RunEffect(seconds =>
    {
        // Puts the corners back first, since the shift below is added to them.
        context.Text.ResetCharacters();
        for (int i = 0; i < context.Text.Characters.Length; i++)
        {
            float rise = amplitude * MathF.Sin(MathF.Tau * frequency * (seconds - charPhaseDelay * i));
            foreach (ref Vector2 corner in context.Text.CornersOf(i))
                corner.Y += rise;
        }
    });
}
