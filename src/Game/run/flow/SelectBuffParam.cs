namespace KelmoroScript.SceneSystem;

/// <summary>A chosen blessing, as the game service is told of it.</summary>
public readonly record struct SelectBuffParam(int oid, int rarity);
