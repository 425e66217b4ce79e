namespace Game;

/// <summary>Opens the in-run screen, below all other panels of its canvas.</summary>
public sealed class ForestMainRoot : Component
{
    public const string RunningPanel = "RunningPanelNew";

    protected override async Task OnStartAsync()
    {
        // TODO: the screen has no template yet.
        if (Assets.Exists<Template>(RunningPanel) && await GlobalUIManager.Instance.OpenPanelWithCameraCanvas(RunningPanel) is { } panel)
            panel.Object.SiblingIndex = 0;
    }
}
