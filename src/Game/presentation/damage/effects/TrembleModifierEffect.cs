/*
 * Multiplies the shake's strength but replaces its rotation: 2 and 5 become 3 and 15.
 */
namespace Game;

public sealed class TrembleModifierEffect(float strengthMultiplier = 1.5f, float degrees = 15) : DamageTextEffect
{
    public override void ModifyTremble(ref float strength, ref float rotation)
    {
        strength *= strengthMultiplier;
        rotation = degrees;
    }
}
