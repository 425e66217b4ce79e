namespace Game;

/// <summary>井底龙</summary>
public sealed class VastForestManifest() : ManifestSpirit(BuffType.NOURISH, sigilOid: 210012);
