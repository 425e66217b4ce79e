/*
 * Keeps a rectangle for each strip's frame and another for the picture inside it, so a picture can
 * be shifted or scaled without moving its frame. Both getters give null outside 0 to 3.
 */
namespace Game;

/// <summary>Where the frames lie on a page, and the pictures in their frames.</summary>
public sealed class OpeningStoryPageLayout
{
    public OpeningStoryRectLayout strip1Frame = new(), strip2Frame = new(), strip3Frame = new(), strip4Frame = new();
    public OpeningStoryRectLayout strip1Image = new(), strip2Image = new(), strip3Image = new(), strip4Image = new();

    public OpeningStoryRectLayout? GetStripFrameLayout(int stripIndex) =>
        new[] { strip1Frame, strip2Frame, strip3Frame, strip4Frame }.ElementAtOrDefault(stripIndex);

    public OpeningStoryRectLayout? GetStripImageLayout(int stripIndex) =>
        new[] { strip1Image, strip2Image, strip3Image, strip4Image }.ElementAtOrDefault(stripIndex);
}
