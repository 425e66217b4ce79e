namespace Narrative;

/// <summary>A line of a storylet; in a lesson also what it points at.</summary>
public sealed class DialogueLine
{
    public string? text;
    public bool waitForClick = true;
    public float holdSeconds = 0.5f;
    public bool guideHighlightEnabled = true;
    public string? guideTarget;
    public string? guideShape = "roundedRect";
    public float guidePadding = 15;
    public string? guideTextPlacement = "auto";
    public float guideTextMargin = 24;
    public string? guideTarget2;
    public string? guideShape2 = "roundedRect";
    public float guidePadding2 = 15;

    /// <summary>"click", "target" or "targethold".</summary>
    public string? advanceOn = "click";
}
