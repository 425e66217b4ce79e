namespace Game;

/// <summary>无毒毒液</summary>
public sealed class VenomHarmless() : VenomMark(harm: 0, weakerOid: null);
