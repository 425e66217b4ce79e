/*
 * Connects the hold events of a button to the information popup: subclasses supply the content in
 * Explain, and enableLongPress gates both opening and closing, so a disabled tooltip leaves a
 * popup opened elsewhere alone.
 */
namespace Game;

/// <summary>Shows the information popup while its <see cref="LongPressButton"/> is held.</summary>
public abstract class LongPressTooltip : Component, ILongPressButtonEvent
{
    public bool enableLongPress = true;

    public virtual void OnStartLongPress()
    {
        if (enableLongPress)
            Explain();
    }

    public virtual void OnEndLongPress()
    {
        if (enableLongPress)
            UiPresentTool.closeInformationDialog();
    }

    public virtual void OnClick() { }

    protected abstract void Explain();
}
