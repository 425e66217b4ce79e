/*
 * Tells whether an item count is raised or lowered.
 */
namespace Game;

public enum ItemNumOperType
{
    ADD = 0,
    SUB = 1,
}
