/*
 * Holds one page's strips, captions, effects and layout as numbered fields, which the JSON fills
 * by name, and serves them by index. The getters give null for an index outside 0 to 3, so callers
 * must check it or stay in range.
 */
namespace Game;

/// <summary>The caption of a strip, as a picture.</summary>
public sealed class OpeningStoryTextPiece
{
    public Sprite? sprite;
    public float revealLeadDelay;
    public OpeningStoryRectLayout layout = new();
}

/// <summary>Four strips, each with a caption and an effect. They are asked for by an index from 0.</summary>
public sealed class OpeningStoryPage
{
    public string pageId = "";
    public Sprite? strip1, strip2, strip3, strip4;
    /// <summary>
    /// The default pieces have no sprite, which the schedule takes as no caption.
    /// </summary>
    public OpeningStoryTextPiece text1 = new(), text2 = new(), text3 = new(), text4 = new();
    public OpeningStoryImageEffect strip1Effect = new(), strip2Effect = new(), strip3Effect = new(), strip4Effect = new();
    public OpeningStoryPageLayout layout = new();

    public bool HasCompleteStrips => Strips.All(strip => strip is not null);

    /// <summary>
    /// Builds a new array at each call, so writing into it does not change the page.
    /// </summary>
    public Sprite?[] Strips => [strip1, strip2, strip3, strip4];

    public OpeningStoryImageEffect? GetStripEffect(int stripIndex) =>
        new[] { strip1Effect, strip2Effect, strip3Effect, strip4Effect }.ElementAtOrDefault(stripIndex);

    public OpeningStoryTextPiece? GetTextPiece(int stripIndex) => new[] { text1, text2, text3, text4 }.ElementAtOrDefault(stripIndex);

    /// <summary>
    /// Replaces the one piece whose index matches; any other index changes nothing.
    /// </summary>
    public void SetTextPiece(int stripIndex, OpeningStoryTextPiece piece)
    {
        text1 = stripIndex == 0 ? piece : text1;
        text2 = stripIndex == 1 ? piece : text2;
        text3 = stripIndex == 2 ? piece : text3;
        text4 = stripIndex == 3 ? piece : text4;
    }

    public OpeningStoryRectLayout? GetStripFrameLayout(int stripIndex) => layout.GetStripFrameLayout(stripIndex);

    public OpeningStoryRectLayout? GetStripImageLayout(int stripIndex) => layout.GetStripImageLayout(stripIndex);
}
