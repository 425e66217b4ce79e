/*
 * Selects a strip's effect; None is 0, so unset effects do nothing.
 */
namespace Game;

public enum OpeningStoryImageEffectType
{
    None = 0,
    CustomClip = 1,
    RoarShake = 2,
    StormWaveLightning = 3,
    GateZoomOut = 4,
    HighlightDarken = 5,
    SwordFlare = 6,
    EnergyInfusion = 7,
    RouteTrace = 8,
}
