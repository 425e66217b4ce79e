/*
 * Passes the look of a moon's shadow to its sprite as material overrides. The setters keep most
 * values within limits, and each late step writes all of them again, so a change shows without
 * further calls.
 */
namespace Game;

/// <summary>Draws the phase on a moon with the material M_Moon. The shadow keeps its side while the moon turns.</summary>
public sealed class MoonPhaseController : Component
{
    public float Phase { get; set => field = Math.Clamp(value, 0, 1); } = 0.5f;

    public float Curvature { get; set => field = Math.Clamp(value, 0.2f, 5); } = 1;

    /// <summary>Degrees.</summary>
    public float ShadowAngle { get; set => field = WithinOneTurn(value); }

    public Color MaskColor { get; set; } = new(0.05f, 0.05f, 0.1f);

    public float MaskAlpha { get; set => field = Math.Clamp(value, 0, 1); } = 0.7f;

    public float Softness { get; set => field = Math.Clamp(value, 0.001f, 0.05f); } = 0.015f;

    protected override void OnLateStep()
    {
        if (Object.Get<SpriteRenderer>() is not { Overrides: var values })
            return;
        values.Set("_Phase", Phase);
        values.Set("_Curvature", Curvature);
        values.Set("_ShadowAngle", ShadowAngle);
        values.Set("_MaskColor", MaskColor);
        values.Set("_MaskAlpha", MaskAlpha);
        values.Set("_Softness", Softness);
        // The turn in the world goes along, as the shadow can only keep its side if the material
        // knows it.
        values.Set("_RotationAngle", WithinOneTurn(Object.Rotation));
    }

    /// <summary>
    /// Floor, unlike %, also brings negative angles into range: -30 becomes 330, and 725 becomes 5.
    /// </summary>
    private static float WithinOneTurn(float degrees) => degrees - 360 * MathF.Floor(degrees / 360);
}
