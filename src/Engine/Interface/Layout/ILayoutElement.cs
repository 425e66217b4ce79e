namespace Engine;

/// <summary>A component that knows how much room its object wants. Call <see cref="Layout.MarkDirty"/> when the answer changes.</summary>
public interface ILayoutElement
{
    /// <summary>The height is asked for when the width has been settled.</summary>
    LayoutSize GetLayoutSize(Axis axis);

    /// <summary>A part that a higher one gives hides those of the lower ones.</summary>
    int LayoutPriority => 0;
}
