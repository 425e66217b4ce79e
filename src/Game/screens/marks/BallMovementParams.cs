namespace Game;

/// <param name="RecordPositions">The places of rest become the hand's default positions; such a movement is waited for too.</param>
public readonly record struct BallMovementParams(bool RecordPositions = false, bool WaitForComplete = false);
