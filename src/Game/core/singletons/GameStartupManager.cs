/*
 * Claims the one registration in the service locator when created; whoever gets it publishes the
 * playback switch and stays across scenes, and at start it creates the systems that have
 * templates. DataMgr.BuildStoryletForDisplay reads the switch for each storylet.
 */
namespace Game;

/// <summary>Creates the systems that last as long as the game, once.</summary>
public sealed class GameStartupManager : Component
{
    private static readonly GameLocal<bool> pureNarrativePlayback = new(() => true);

    public Template? achievementSystemPrefab;
    public Template? storySystemPrefab;
    public Template? codexSystemPrefab;
    public bool pureNarrativePlaybackEnabled = true;

    /// <summary>Storylets are shown whole; without it only their lessons are.</summary>
    public static bool PureNarrativePlaybackEnabled
    {
        get => pureNarrativePlayback.Value;
        set => pureNarrativePlayback.Value = value;
    }

    protected override void OnCreated()
    {
        // A latecomer destroys its object and returns here, before it could overwrite the switch.
        if (!ServiceLocator.RegisterService(this))
        {
            Object.Destroy();
            return;
        }
        PureNarrativePlaybackEnabled = pureNarrativePlaybackEnabled;
        Object.KeepAcrossScenes();
    }

    protected override void OnStart()
    {
        // OfType drops templates that are null.
        foreach (Template system in new[] { achievementSystemPrefab, storySystemPrefab, codexSystemPrefab }.OfType<Template>())
            system.Create().KeepAcrossScenes();
    }
}
