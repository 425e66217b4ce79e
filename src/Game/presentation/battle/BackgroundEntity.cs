namespace Game;

/// <summary>A ground of a land and the address of its template.</summary>
public sealed record BackgroundEntity(BackgroundType bgType, string bgAddress);
