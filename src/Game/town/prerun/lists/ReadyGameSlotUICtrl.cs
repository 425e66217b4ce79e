namespace Game;

/// <summary>One thing of such a list. It shows either the button that picks it, or the one that puts it back and its highlight.</summary>
public abstract class ReadyGameSlotUICtrl<T> : Component where T : class
{
    public ReadyGamePanelCtrl<T> panel = null!;
    public T currentElement = null!;
    public Button useBtn = null!;
    public Button cancelBtn = null!;
    public SceneObject? highlight;

    public virtual void SelectElement()
    {
        AudioManager.PlaySelectButtonSfx();
        panel.selectedObjects.Add(currentElement);
        Show(isSelected: true);
    }

    public virtual void UnSelectElement()
    {
        AudioManager.PlaySelectButtonSfx();
        if (panel.selectedObjects.Remove(currentElement))
            Show(isSelected: false);
    }

    protected override void OnCreated()
    {
        useBtn.Sounding("").Clicked = SelectElement;
        cancelBtn.Sounding("").Clicked = UnSelectElement;
        Show(isSelected: false);
    }

    protected void Show(bool isSelected)
    {
        Reveal(useBtn, !isSelected);
        Reveal(cancelBtn, isSelected);
        if (highlight != null)
            highlight.Active = isSelected;
    }

    // Neither ever goes: a quick second tap, which undoes the first, would pass for a double click on something that has closed.
    private static void Reveal(Button button, bool isShown)
    {
        CanvasGroup look = button.Object.GetOrAdd<CanvasGroup>();
        look.Alpha = isShown ? 1 : 0;
        look.BlocksPointer = isShown;
    }
}
