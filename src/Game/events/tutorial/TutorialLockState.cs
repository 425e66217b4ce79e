/*
 * Pairs a lock's released flag with a time that may be null.
 */
namespace KelmoroScript.Tutorial;

public sealed record TutorialLockState(bool Released, string? ReleasedAtUtc);
