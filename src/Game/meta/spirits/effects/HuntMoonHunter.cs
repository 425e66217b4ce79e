namespace Game;

/// <summary>独眼弓匠</summary>
public sealed class HuntMoonHunter() : PatronSpirit(BuffType.HUNTER, sigilOid: 210016);
