namespace KelmoroScript.SceneSystem;

/// <summary>Leads a boss fight that has a scene of its own.</summary>
public sealed class BossManager : GameManagerBase<BossManager>
{
    // TODO: comes with the bosses.
    public void initalBossBattle() { }
}
