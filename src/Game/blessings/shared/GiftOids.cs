/*
 * Names for the item ids that GiveItemAsync and UseSigilAsync take as oid, so that no blessing
 * repeats a bare number.
 */
namespace Game;

/// <summary>The items that blessings give or use.</summary>
public static class GiftOids
{
    public const int HealPotion = 210002;
    public const int ThunderSigil = 210011;
    public const int NourishSigil = 210012;
    public const int HunterSigil = 210016;
    public const int VoidSteel = 210021;
    public const int PortableArms = 210022;
    public const int SpacePrayerSigil = 210030;
}
