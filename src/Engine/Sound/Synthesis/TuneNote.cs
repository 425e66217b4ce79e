namespace Engine;

/// <summary>A note of a tune; start and length count eighths.</summary>
internal readonly record struct TuneNote(int Start, int Length, int Pitch, float Gain = 1);
