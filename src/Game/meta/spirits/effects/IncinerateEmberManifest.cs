namespace Game;

/// <summary>长明炉</summary>
public sealed class IncinerateEmberManifest() : ManifestSpirit(BuffType.FIRE, sigilOid: 210010);
