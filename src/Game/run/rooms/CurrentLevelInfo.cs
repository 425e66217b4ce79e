/*
 * Holds no data; two instances differ only by reference.
 */
namespace KelmoroScript.Model;

public sealed class CurrentLevelInfo;
