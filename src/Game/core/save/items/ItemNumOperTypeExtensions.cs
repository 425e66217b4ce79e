/*
 * Questions about an ItemNumOperType.
 */
namespace Game;

public static class ItemNumOperTypeExtensions
{
    public static bool IsAdd(this ItemNumOperType type) => type == ItemNumOperType.ADD;

    public static bool IsSub(this ItemNumOperType type) => type == ItemNumOperType.SUB;

    /// <summary>
    /// The code is the member's name, such as "ADD", so renaming changes it.
    /// </summary>
    public static string GetCode(this ItemNumOperType type) => type.ToString();
}
