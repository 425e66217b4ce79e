/*
 * Two modes, Normal and Dark, with their numbers written out.
 */
namespace BuffSystem;

public enum BuffMode
{
    Normal = 0,
    Dark = 1,
}
