/*
 * Order matters: levels of one element are consecutive for SpellVisualResolver, and element spells
 * follow Hidden.
 */
namespace Game;

public enum SpellVisualId
{
    Default = 0,
    Hidden = 1,
    Fire1 = 2,
    Fire2 = 3,
    Fire3 = 4,
    Water1 = 5,
    Water2 = 6,
    Water3 = 7,
    Thunder1 = 8,
    Thunder2 = 9,
    Thunder3 = 10,
    Steam = 11,
    ThunderFire = 12,
    ThunderRain = 13,
    TriElement = 14,
}
