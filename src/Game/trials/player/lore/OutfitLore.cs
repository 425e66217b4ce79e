namespace Game;

/// <summary>What a player has learned to take along together, from what the town offers so far.</summary>
public static class OutfitLore
{
    private const long DoughChild = 610012;
    private const long ClayGuardian = 610003;

    /// <summary>The legends, and before it has one, those that make it sturdy.</summary>
    public static int LikingFor(SpiritCollecData spirit) =>
        spirit.rarity == SpiritRarity.Legendary ? 3 : spirit.oid switch { ClayGuardian => 2, DoughChild => 1, _ => 0 };

    /// <param name="heat">In place of the heat that it would choose itself.</param>
    public static Outfit Choose(RandomSource whims, int? heat)
    {
        int bottle = whims.Pick(MarkContainerSelectionService.GetAvailableContainerSOs()).oId;
        List<SpiritCollecData> spirits = SpiritSelectionService.GetAvailableSpirits();
        long spirit = spirits.Count == 0 ? 0 : whims.Pick(spirits.FindAll(one => LikingFor(one) == spirits.Max(LikingFor))).oid;
        return new Outfit(bottle, spirit, Heat: heat ?? 0);
    }
}
