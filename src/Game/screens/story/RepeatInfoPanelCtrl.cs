namespace Narrative;

/// <summary>Tells a few lines that can be told again at any time.</summary>
public sealed class RepeatInfoPanelCtrl : BasePanel
{
    // TODO: the panel and its template come with the stories.
    public Task PlayAndWait(RepeatInfoData data)
    {
        ClosePanel();
        return Task.CompletedTask;
    }

    [Template(UniversalUIPanels.repeatInfoPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<RepeatInfoPanelCtrl>();
}
