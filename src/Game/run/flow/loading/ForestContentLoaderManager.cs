namespace LoadSpace;

/// <summary>The loader of the content scene, which stands beside that of the run's scene.</summary>
public sealed class ForestContentLoaderManager : SceneLoader<ForestContentLoaderManager>;
