namespace Game;

/// <summary>What ending the turn now would do to the player's energy. With the merchant's bottle all amounts are crystals.</summary>
public readonly record struct EnergyPreviewData
{
    public int CurrentAp { get; private init; }
    public int MaxAp { get; private init; }
    public int Recovery { get; private init; }
    public int Consume { get; private init; }

    /// <summary>The surcharges of magic scents and of self-destruction.</summary>
    public int Extra { get; private init; }
    public bool IsCrystalMode { get; private init; }

    /// <summary>The sum that the costly bottle compares this turn's marks with.</summary>
    public int? CostlyPreviousSum { get; init; }

    public int Cost => Consume + Extra;

    /// <summary>The part of the cost that can be paid.</summary>
    public int DisplayedSpend => Cost - Paid.Missing;
    public int FinalAp => Paid.Left;
    public int EnergyDeduct => Math.Max(0, CurrentAp - FinalAp);
    public int HpDeduct => IsCrystalMode ? BattleController.HealthCostOfCrystals(Paid.Missing) : Paid.Missing;

    /// <summary>All that the player stands to lose.</summary>
    public (int Spend, int Energy, int Health) Consequence => (DisplayedSpend, EnergyDeduct, HpDeduct);

    // The gain is cut at the maximum before anything is paid.
    private EnergyChange Paid => EnergyChange.Of(EnergyChange.Of(CurrentAp, Recovery, MaxAp).Left, -Cost);

    public static EnergyPreviewData InEnergy(EnergyBill bill, int energy, int maxEnergy) => Of(bill, energy, maxEnergy, 1);

    public static EnergyPreviewData InCrystals(EnergyBill bill, int crystals) =>
        Of(bill, crystals, int.MaxValue, BattleController.MerchantCrystalPerEnergy) with { IsCrystalMode = true };

    private static EnergyPreviewData Of(EnergyBill bill, int held, int most, int scale) => new()
    {
        CurrentAp = Math.Max(0, held),
        MaxAp = Math.Max(0, most),
        Recovery = bill.Gain * scale,
        Consume = bill.Payment * scale,
        Extra = (bill.ScentCost + bill.SelfDestructCost) * scale,
    };
}
