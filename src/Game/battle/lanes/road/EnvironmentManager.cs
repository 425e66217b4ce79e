namespace Game;

/// <summary>Decorates every fifth piece of road that it is given.</summary>
public sealed class EnvironmentManager : GameManagerBase<EnvironmentManager>
{
    private const int PiecesPerDecoration = 5;

    public List<Template> EnvironmentPools = [];

    public int GroundIndex { get; private set; }

    public void GenerateEnvironmentByGround(SceneObject ground)
    {
        if (LandInfo.Of(ground) is not { } land)
            return;
        if (GroundIndex % PiecesPerDecoration == 0)
        {
            // The decoration waits for a piece that has a place for it.
            if (land.EnvironmentTransforms.Count == 0 || EnvironmentPools.Count == 0)
                return;
            Chance.Looks.Pick(EnvironmentPools).Create(ground).Position =
                Chance.Looks.Pick(land.EnvironmentTransforms).spotPosition!.Position;
        }
        GroundIndex++;
    }
}
