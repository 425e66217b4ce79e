namespace Game;

/// <summary>How the information popup is sized; a limit of 0 is none.</summary>
public record struct InformationDialogOptions
{
    public float maxWidth;
    public bool useTextAlignment;
    public TextAlign textAlignment;

    /// <summary>One record: a smaller icon and narrower edges.</summary>
    public bool compactSingleInfoHeader;

    /// <summary>Several records: so many Chinese characters fill a line.</summary>
    public int maxCharsPerLine;

    /// <summary>One record: the share of the screen's height at which the text is cut; the popup's own when 0.</summary>
    public float maxHeightScreenPercent;

    public static InformationDialogOptions Default => default;
}
