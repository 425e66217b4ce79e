namespace Game;

/// <summary>Where a speech bubble lies on the screen.</summary>
/// <param name="TailCenterX">Where its tail sets out, from 0 at its left edge to 1 at its right.</param>
public readonly record struct BubblePlacement(Rect ScreenRect, float TailCenterX, bool IsBelowSpeaker);
