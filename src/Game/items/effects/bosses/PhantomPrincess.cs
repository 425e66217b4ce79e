namespace Game;

/// <summary>王子的幻影</summary>
public sealed class PhantomPrincess : FactionToken;
