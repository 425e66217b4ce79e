namespace Game;

/// <summary>泥胎金刚</summary>
public sealed class IllusoryHound() : SturdySpirit(first: (0.5f, 30), later: (0.15f, 15));
