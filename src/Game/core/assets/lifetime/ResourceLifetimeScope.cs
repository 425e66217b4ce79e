namespace Game;

/// <summary>How long the one who loads a thing means to keep it. Only the report reads this.</summary>
public enum ResourceLifetimeScope
{
    Unknown = 0,
    AppGlobal = 1,
    Session = 2,
    Scene = 3,
    Feature = 4,
    Transient = 5,
}
