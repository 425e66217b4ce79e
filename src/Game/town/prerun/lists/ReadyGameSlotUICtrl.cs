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
        useBtn.Object.Active = !isSelected;
        cancelBtn.Object.Active = isSelected;
        if (highlight != null)
            highlight.Active = isSelected;
    }
}
