namespace Engine;

/// <summary>Calls back when it is tapped.</summary>
public sealed class Button : Control, IPointerClick
{
    /// <summary>Who hears of a tap: add with <c>+=</c>, remove with <c>-=</c>, replace with <c>=</c>, clear with null.</summary>
    public Action? Clicked { get; set; }

    /// <summary>As if it were tapped; does nothing while it can't be used.</summary>
    public void Click()
    {
        if (CanBeUsed)
            Guard.Run(Clicked);
    }

    public void OnPointerClick(PointerEvent pointer) => Click();
}
