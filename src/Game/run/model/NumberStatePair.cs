/*
 * Ties a number type to its state, which starts with defaults, not null.
 */
namespace KelmoroScript.Model;

public sealed class NumberStatePair
{
    public NumberType numberType;
    public NumberState state = new();
}
