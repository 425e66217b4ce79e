/*
 * Names the ways a fade can cross its text; Custom uses a given vector.
 */
namespace UIEffects;

public enum TMPFadeRevealDirection
{
    TopToBottom = 0,
    BottomToTop = 1,
    LeftToRight = 2,
    RightToLeft = 3,
    TopLeftToBottomRight = 4,
    TopRightToBottomLeft = 5,
    BottomLeftToTopRight = 6,
    BottomRightToTopLeft = 7,
    Custom = 8,
}
