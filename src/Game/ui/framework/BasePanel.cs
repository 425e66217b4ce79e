namespace Panelctrl;

/// <summary>A screen that <see cref="GlobalUIManager"/> opens by name. It sets itself up in <see cref="Component.OnCreated"/>.</summary>
public class BasePanel : Component
{
    /// <summary>The panel has been closed or destroyed.</summary>
    public bool isRemove;

    /// <summary>The name under which it was opened.</summary>
    public string name = "";

    public event Action? OnPanelClosed;

    /// <summary>False keeps its template loaded for the next opening.</summary>
    public virtual bool ReleasePrefabOnClose => true;

    public virtual void SetActive(bool active) => Object.Active = active;

    public virtual void OpenPanel(string name)
    {
        this.name = name;
        SetActive(true);
        Telemetry.BeginView(name, InstanceId, "open");
    }

    public virtual void ClosePanel()
    {
        bool releases = ReleasePrefabOnClose;
        Leave("close");
        SetActive(false);
        Object.Destroy();
        Guard.Run(OnPanelClosed);
        if (releases && name != "")
            UIMemoryRunner.Instance.SchedulePanelCleanup(name);
    }

    protected override void OnDestroyed() => Leave("destroyed");

    private void Leave(string reason)
    {
        isRemove = true;
        Telemetry.EndView(name, InstanceId, reason);
        GlobalUIManager.Instance.Unregister(name, this);
    }
}
