/*
 * Holds the presets that BattleEffectController takes as defaults for its impact fields. From
 * Tier1 to Tier4 the shake's first two numbers rise while the third falls from 28 to 13, and kick,
 * zoom and rotation grow along.
 */
using static Game.CameraImpactPreset;

namespace Game;

/// <summary>What the player's blows do to the camera.</summary>
public static class HitImpacts
{
    /// <summary>
    /// The weakest hit is the only one without a tail.
    /// </summary>
    public static readonly CameraImpactPreset Tier1 =
        Create(shake: (0.22f, 0.12f, 28), kick: (new(-1, 0.2f), 0.14f, 0.012f, 0.2f), zoom: 0.1f, rotation: 0.25f);

    public static readonly CameraImpactPreset Tier2 =
        Create(shake: (0.32f, 0.3f, 22), kick: (new(-1, 0.25f), 0.36f, 0.012f, 0.24f), zoom: 0.28f, rotation: 0.8f, tail: (0.2f, 0.1f, 11));

    public static readonly CameraImpactPreset Tier3 =
        Create(shake: (0.42f, 0.52f, 17), kick: (new(-1, 0.32f), 0.62f, 0.012f, 0.38f), zoom: 0.5f, rotation: 1.6f,
            tail: (0.75f, 0.18f, 6.5f));

    public static readonly CameraImpactPreset Tier4 =
        Create(shake: (0.55f, 0.78f, 13), kick: (new(-1, 0.38f), 0.92f, 0.01f, 0.48f), zoom: 0.75f, rotation: 2.4f,
            tail: (1.2f, 0.3f, 4.5f));

    /// <summary>
    /// Laid over a tier's preset for a full health execute, not played in its place.
    /// </summary>
    public static readonly CameraImpactPreset CriticalKill =
        Create(shake: (0.42f, 0.46f, 18), kick: (new(-1, 0.3f), 0.52f, 0.01f, 0.34f), zoom: 0.4f, rotation: 1.2f, tail: (0.35f, 0.14f, 8));

    /// <summary>
    /// The kick points along negative Y, where the others go mainly along negative X.
    /// </summary>
    public static readonly CameraImpactPreset BossDefeat =
        Create(shake: (0.62f, 0.88f, 12), kick: (new(0, -1), 1, 0.012f, 0.52f), zoom: 0.82f, rotation: 2.7f, tail: (1.4f, 0.34f, 4));
}
