namespace Game;

/// <summary>A list from which some things are picked for the next run.</summary>
public abstract class ReadyGamePanelCtrl<T> : Component where T : class
{
    public HuntedPanelCtrl huntedPanel = null!;

    /// <summary>In the order in which they were picked.</summary>
    public List<T> selectedObjects = [];
    public List<T> objectList = [];
    public List<Image> selectedIcons = [];

    private bool isLoad;

    /// <summary>Offers these things; only the first call counts.</summary>
    public void InitPanel(List<T> values)
    {
        if (isLoad)
            return;
        objectList = values;
        InstantiateItems();
        isLoad = true;
    }

    /// <summary>Takes a picture out of the row of picked ones, or puts it into the first free place.</summary>
    public void UpdateSelectedIcons(Sprite sprite)
    {
        if (selectedIcons.Find(icon => icon.Enabled && icon.Sprite == sprite).IfAlive() is { } shown)
        {
            shown.Enabled = false;
        }
        else if (selectedIcons.Find(icon => !icon.Enabled).IfAlive() is { } free)
        {
            free.Sprite = sprite;
            free.Enabled = true;
        }
    }

    public void ConfirmTake()
    {
        HandOver();
        huntedPanel.ShowReadyData();
    }

    protected abstract void HandOver();

    protected virtual void InstantiateItems()
    {
    }
}
