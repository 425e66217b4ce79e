/*
 * Holds one level of a slot type; the built-in tables count levels from 1 and let the bonus grow
 * in proportion.
 */
namespace Game;

public sealed class SlotLevelConfig
{
    public int level;
    public float bonusValue;
    public string description = "";
}
