/*
 * Sorts marks by kind; the weapon settlement treats ItemMark apart from the rest.
 */
namespace KelmoroScript.Model;

public enum MarkType
{
    Number = 0,
    StrongAttack = 1,
    ArmorBreak = 2,
    Counter = 3,
    Charge = 4,
    ItemMark = 5,
}
