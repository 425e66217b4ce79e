namespace Game;

/// <summary>Opens the in-run screen, below all other panels of its canvas.</summary>
public sealed class ForestMainRoot : Component
{
    protected override async Task OnStartAsync()
    {
        if (await GlobalUIManager.Instance.OpenPanelWithCameraCanvas(ForestMainUIPanels.runningPanelNew) is { } panel)
            panel.Object.SiblingIndex = 0;
    }
}
