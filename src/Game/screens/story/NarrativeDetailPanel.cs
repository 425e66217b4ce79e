namespace Narrative;

/// <summary>Plays the dialogue of a storylet over whatever is showing.</summary>
public sealed class NarrativeDetailPanel : BasePanel
{
    // TODO: the panel and its template come with the stories.
    public Task PlayAndWait(DialogueRef dialogue)
    {
        ClosePanel();
        return Task.CompletedTask;
    }

    [Template(UniversalUIPanels.narrativeDetailPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<NarrativeDetailPanel>();
}
