/*
 * Pairs a colour with its count, as a list entry for SerializedColorData.
 */
namespace KelmoroScript.Model;

public sealed class ColorIntPair
{
    public ColorType colorType;
    public int value;
}
