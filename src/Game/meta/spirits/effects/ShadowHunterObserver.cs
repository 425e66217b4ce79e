namespace Game;

/// <summary>布袋狐</summary>
public sealed class ShadowHunterObserver() : HeraldSpirit(BuffType.HUNTER, first: 15, later: 4);
