namespace Game;

/// <summary>The item marks that the enemies of the cave push into the player's bottle.</summary>
public static class Venom
{
    public const int DeadlyOid = 220008;
    public const int DilutedOid = 220009;
    public const int HarmlessOid = 220010;

    /// <summary>Those of the draw pile, then those of the discard pile; what lies in the hand or in a slot is out of reach.</summary>
    public static List<MarkEntity> InPiles(params int[] oids) => MarkDeckService.InstanceOrNull is { IsInitialized: true } deck
        ? [.. deck.DrawPile.Concat(deck.DiscardPile)
            .Where(mark => mark is { markType: MarkType.ItemMark, itemMarkSO: { } item } && oids.Contains(item.oId))]
        : [];

    /// <summary>Adds the marks at once; over when their flight into the bottle is.</summary>
    public static Task Inject(EnemyUniqueScriptBase from, int oid, int count = 1)
    {
        EnemyDrops.AddMarks(oid, count);
        return EnemyDrops.FlyToBottle(from, oid, count);
    }

    /// <summary>Takes the mark out of the run; false when the deck refuses.</summary>
    public static async Task<bool> Remove(MarkEntity mark) =>
        (await MarkDeckService.Instance.PermanentlyRemoveAsync(mark.uid, MarkLifecycleReason.EnemyEffect)).Succeeded;
}
