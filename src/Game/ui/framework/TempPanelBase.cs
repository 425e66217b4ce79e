namespace Game;

/// <summary>A panel that is there for a moment. It tells when it goes, so that the canvas around it can go too.</summary>
public interface TempPanelBase
{
    event Action? OnStatusChanged;

    void InvokeStatusChange();
}
