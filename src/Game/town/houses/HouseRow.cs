/*
 * Gives list rows a common width, a pop animation and an animated removal. Subclasses supply the
 * Id and can create their object with NewRow, which adds the LayoutElement that RemoveAnimated
 * requires and shrinks to close the gap.
 */
namespace Game;

/// <summary>A row of the workshop or the shop.</summary>
public abstract class HouseRow : Component
{
    public const float Width = 1080;

    private const float FadeSeconds = 0.15f;
    private const float CloseSeconds = 0.15f;

    public float popScale = 1.15f;

    /// <summary>Flashes when the row is first revealed.</summary>
    public Image? highlightImage;

    public abstract string Id { get; }

    /// <summary>Swells and settles, as the answer to a deal.</summary>
    public Tween PlayPopAnim()
    {
        // A pop still under way is dropped and the scale put back, so quick repeats start from 1
        // and not from a half-swollen row.
        Tween.KillAll(Object);
        Object.LocalScale = Vector2.One;
        return new Sequence()
            .Append(Object.ScaleTo(popScale, 0.12f).WithEase(Ease.OutBack))
            .Append(Object.ScaleTo(1, 0.18f).WithEase(Ease.InOutSine))
            .BoundTo(Object);
    }

    /// <summary>Fades out, then lets the rows below close the gap.</summary>
    public void RemoveAnimated(Action gone)
    {
        CanvasGroup group = Object.GetOrAdd<CanvasGroup>();
        LayoutElement room = Object.Get<LayoutElement>()!;
        // The row stays visible while it fades, but must take no more taps.
        group.BlocksPointer = false;
        // The fade comes first; then the rows below begin to settle over the same 0.15 seconds in
        // which this row's height shrinks to 0.
        new Sequence()
            .Append(group.FadeTo(0, FadeSeconds).WithEase(Ease.InQuad))
            .AppendCallback(() => RowsBelow().ForEach(row => Settling.Begin(row, CloseSeconds)))
            .Append(Tween.Value(room.PreferredHeight, 0, CloseSeconds, height => room.PreferredHeight = height).WithEase(Ease.InOutSine))
            .BoundTo(this)
            .OnComplete(() =>
            {
                // Destroyed before the callback, so that code counting the remaining rows there
                // does not include this one.
                Object.DestroyNow();
                gone();
            });
    }

    private List<SceneObject> RowsBelow() => [.. Object.Parent!.Children.Skip(Object.SiblingIndex + 1)];

    protected static SceneObject NewRow(SceneObject list, string name, float height) =>
        list.Box(name, (0, 0, Width, height)).Add<LayoutElement>(room => room.PreferredHeight = height).Object;
}
