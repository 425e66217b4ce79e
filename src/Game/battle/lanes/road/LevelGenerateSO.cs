namespace Game;

/// <summary>The road of a level.</summary>
public sealed class LevelGenerateSO : BaseSO
{
    /// <summary>Laid once, in order.</summary>
    public List<LandsGroupModel> scriptInitialLands = [];

    /// <summary>Follow in order, again and again.</summary>
    public List<LandsGroupModel> scriptLands = [];
    public List<Template> EnvironmentEffect = [];
    public Template? FinalLand;
}
