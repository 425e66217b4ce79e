namespace Game;

/// <summary>圣僧的歌颂</summary>
public sealed class SoundsOfMonk : FactionToken;
