namespace Game;

/// <summary>面团娃</summary>
public sealed class HoundAfterimage() : SturdySpirit(first: (0.25f, 10), later: (0.1f, 10));
