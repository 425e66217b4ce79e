/*
 * Names the player-side tags as constants, for comparison with an object's Tag.
 */
namespace Tags;

public static class PlayerTags
{
    public const string Player = "Player";
    public const string Weapon = "Weapon";
    public const string PlayerSensor = "PlayerSensor";
}
