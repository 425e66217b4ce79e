namespace Game;

/// <summary>What hears of the taps and holds of a <see cref="LongPressButton"/>.</summary>
public interface ILongPressButtonEvent
{
    void OnStartLongPress();

    void OnEndLongPress() => UiPresentTool.closeInformationDialog();

    void OnClick();
}
