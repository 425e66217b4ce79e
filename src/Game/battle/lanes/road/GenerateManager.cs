/*
 * Links the level's data to the managers that build the road. AssignLevelGenerateSO spreads the
 * data and initialGenerator starts the laying; GroundGenerator then passes every piece it lays to
 * HandleGenerateGround, which has enemies and marks put on it.
 */
namespace Game;

/// <summary>Hands each new piece of road to those who fill it.</summary>
public sealed class GenerateManager : GameManagerBase<GenerateManager>
{
    public LevelGenerateSO? LevelGenerateSO { get; private set; }

    /// <summary>The ordinary pieces so far.</summary>
    public int GenerateIndex { get; private set; }

    /// <summary>
    /// GroundGenerator lays nothing while it has no level, even after initialGenerator.
    /// </summary>
    public void AssignLevelGenerateSO(LevelGenerateSO level)
    {
        LevelGenerateSO = level;
        GroundGenerator.Instance.groundScripts = level;
        EnvironmentManager.Instance.EnvironmentPools = level.EnvironmentEffect;
    }

    public void AssignFinalResources(Template? roomSelect, Template? bossEmblem) =>
        ToolManager.Instance.AssignFinalResources(roomSelect, bossEmblem);

    public void initialGenerator() => GroundGenerator.Instance.InitialGroundGenerator();

    public void GenerateEndTerrian() => GroundGenerator.Instance.GenerateFinalGround();

    public void HandleGenerateGround(SceneObject ground)
    {
        // The final piece gets no enemy and is not counted; the first ordinary one has index 0.
        // GroundGenerator sets isFinalLand before it calls this.
        if (ground.Get<LandInfo>() is not { isFinalLand: true })
            EnemyManager.Instance.GenerateEnemyByGround(ground, GenerateIndex++);
        ToolManager.Instance.GenerateToolByGround(ground);
    }
}
