namespace LoadSpace;

/// <summary>The loader of a scene that is loaded alone.</summary>
public sealed class LoaderManager : SceneLoader<LoaderManager>;
