namespace Game;

/// <summary>What a player has learned to take along together, from what the town offers so far.</summary>
public static class OutfitLore
{
    private const long DoughChild = 610012;
    private const long ClayGuardian = 610003;

    /// <summary>By how much it turns up the heat with which a bottle was last won.</summary>
    private const int HeatStep = 5;

    /// <summary>From here on a run is won only by what fits together.</summary>
    private const int GreatHeat = 20;

    /// <summary>The only god whom it asks into a run of great heat: his blessings then find each other.</summary>
    private const BuffType GodOfGreatHeat = BuffType.THUNDER;

    /// <summary>Gives back the places for blessings that the scents take.</summary>
    private const long MedicineCabinet = 610022;

    /// <summary>Legendary spirits come first, and before it has one, those that make it sturdy.</summary>
    public static int LikingFor(SpiritCollecData spirit) =>
        spirit.rarity == SpiritRarity.Legendary ? 3 : spirit.oid switch { ClayGuardian => 2, DoughChild => 1, _ => 0 };

    /// <param name="heat">In place of the heat that it would choose itself.</param>
    public static Outfit Choose(RandomSource whims, int? heat)
    {
        List<int> bottles = MarkContainerSelectionService.GetAvailableContainerSOs().ConvertAll(one => one.oId);
        List<SpiritCollecData> spirits = SpiritSelectionService.GetAvailableSpirits();
        long spirit = spirits.Count == 0 ? 0 : whims.Pick(spirits.FindAll(one => LikingFor(one) == spirits.Max(LikingFor))).oid;
        if (heat is null && HuntedPanelCtrl.CanOpenReadySelectionPanel(ReadyBattleSelectionPanelType.MagicScent))
        {
            MagicScentManager scents = MagicScentManager.Instance;
            int coolest = bottles.Min(scents.GetContainerRewardLevel);
            bottles.RemoveAll(one => scents.GetContainerRewardLevel(one) > coolest);
            heat = Math.Min(coolest + HeatStep, MagicScentPanelCtrl.MAX_HEAT);
        }
        int bottle = whims.Pick(bottles);
        return heat >= GreatHeat
            ? new Outfit(bottle, spirits.Exists(one => one.oid == MedicineCabinet) ? MedicineCabinet : spirit, [GodOfGreatHeat], heat.Value)
            : new Outfit(bottle, spirit, Heat: heat ?? 0);
    }
}
