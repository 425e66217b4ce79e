namespace Game;

/// <summary>Pages through all enemies, each with every effect that its script owns.</summary>
public sealed class BestiaryScene : EnemyScene
{
    /// <summary>One of each land, and of each rank.</summary>
    private static readonly int[] Pictured = [810003, 820009, 810035, 820021, 830008];

    protected override void Build()
    {
        foreach (EnemyCard card in EnemyCard.All.OrderBy(card => card.Record.location))
        {
            Step($"{card.Id} {card.Record.name}", () =>
            {
                Show(card.Id);
                Unit.Object.GetAllInChildren<ParticleEffect>().ForEach(effect => effect.Play());
            });
            if (!Pictured.Contains(card.Id))
                continue;
            Pause(0.9f);
            Picture($"{card.Id}");
        }
    }
}
