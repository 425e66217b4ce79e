/*
 * Holds one integer for a number type, in fields that stay writable.
 */
namespace KelmoroScript.Model;

public sealed class NumberIntPair
{
    public NumberType numberType;
    public int value;
}
