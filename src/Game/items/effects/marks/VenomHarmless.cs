namespace Game;

/// <summary>无毒毒液</summary>
public sealed class VenomHarmless() : Venom(harm: 0, weakerOid: null);
