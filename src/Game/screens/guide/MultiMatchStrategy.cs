namespace Narrative.Guide;

/// <summary>How a <see cref="GuideTarget"/> chooses among several renderers.</summary>
public enum MultiMatchStrategy { FirstValid, Largest, Nearest, MostVisible }
