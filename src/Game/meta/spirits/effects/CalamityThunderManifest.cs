namespace Game;

/// <summary>裂云钟</summary>
public sealed class CalamityThunderManifest() : ManifestSpirit(BuffType.THUNDER, sigilOid: 210011);
