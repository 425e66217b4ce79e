namespace Game;

/// <summary>Lays the road ahead of the runner, one piece each fixed step, up to the final one.</summary>
public sealed class GroundGenerator : GameManagerBase<GroundGenerator>
{
    public const int Endless = -1;

    public SceneObject GroundCollector = null!;

    /// <summary>The most pieces that exist at once.</summary>
    public int maxLandsCache = 30;

    /// <summary>Stands in for the road until it is laid.</summary>
    public SceneObject? initialGround;
    public LevelGenerateSO? groundScripts;

    /// <summary>Where the road begins. It then marks its end, so it has to move with the pieces.</summary>
    public SceneObject Ancher = null!;

    /// <summary>Pieces before the final one, or <see cref="Endless"/>.</summary>
    public int maxLandNum = 5;

    private readonly Queue<Template> landsCache = [];
    private Action? roadGenerate;
    private int landIndex;

    /// <summary>The group that comes next: first the initial ones, then the others.</summary>
    public int AreaIndex { get; private set; }

    public bool finalState { get; private set; }

    private SceneObject endOfRoad => Ancher;

    private bool IsLongEnough => maxLandNum != Endless && landIndex >= maxLandNum;

    public void InitialGroundGenerator()
    {
        AreaIndex = 0;
        if (initialGround != null)
            initialGround.Active = false;
        roadGenerate = GenerateRoad;
    }

    public void setMaxGenerateNum(int count) => maxLandNum = count;

    public void GenerateRoad()
    {
        if (landsCache.Count <= 1)
            getNextLandsModel()?.getScriptLand().ForEach(landsCache.Enqueue);
        if (landsCache.TryDequeue(out Template? piece))
            Lay(piece, isFinal: false);
    }

    /// <summary>Nothing when the initial groups are used up and there are no others.</summary>
    public LandsGroupModel? getNextLandsModel()
    {
        if (groundScripts is not { scriptInitialLands: var initial, scriptLands: var repeated })
            return null;
        if (AreaIndex < initial.Count)
            return initial[AreaIndex++];
        if (repeated.Count == 0)
            return null;
        int next = AreaIndex - initial.Count;
        AreaIndex = initial.Count + (next + 1) % repeated.Count;
        return repeated[next];
    }

    public void GenerateFinalGround()
    {
        landsCache.Clear();
        roadGenerate = null;
        if (groundScripts?.FinalLand is { } piece)
            Lay(piece, isFinal: true);
        if (BossManager.InstanceOrNull is { } boss)
            boss.preLoadBoss().Forget();
    }

    public void GenerateFinalRoad()
    {
        GenerateRoad();
        roadGenerate = null;
    }

    protected override void OnFixedStep()
    {
        if (groundScripts is null || roadGenerate is null || finalState)
            return;
        if (GroundCollector.Children.Count < maxLandsCache && !IsLongEnough)
            roadGenerate();
        finalState = IsLongEnough;
        if (finalState)
            GenerateFinalGround();
    }

    private void Lay(Template template, bool isFinal)
    {
        SceneObject piece = template.Create(GroundCollector);
        piece.Position = endOfRoad.Position;
        LandInfo land = piece.Get<LandInfo>()!;
        land.isFinalLand = isFinal;
        land.LandIndex = landIndex++;
        endOfRoad.Position += land.Ender.Position - land.Starter.Position;
        if (piece.Get<GroundActiveOptimizer>() == null)
            piece.Add<GroundActiveOptimizer>().Ender = land.Ender;
        GenerateManager.Instance.HandleGenerateGround(piece);
    }
}
