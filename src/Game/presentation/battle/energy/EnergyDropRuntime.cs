namespace Game;

/// <summary>A drop that lies between the phases of a settlement.</summary>
public sealed record EnergyDropRuntime(SceneObject dropObj, SceneObject sourceMark, int spawnOrder)
{
    public bool removed { get; set; }
}
