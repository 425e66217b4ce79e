/*
 * Tells how a hole is cut: with square corners, as an ellipse or with rounded corners.
 */
namespace Narrative.Guide;

public enum GuideHighlightShape { Rectangle, Circle, RoundedRect }
