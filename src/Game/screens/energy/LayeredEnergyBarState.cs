namespace Game;

/// <summary>
/// A preview laid out as a bar, in points of energy. From the left: what is held and stays (blue), what comes back and stays (green),
/// what is spent (red).
/// </summary>
/// <param name="RedOverBlueUnits">The first part of the spend, which is taken from held energy.</param>
/// <param name="CapacityUnits">The bar's length; in mid-motion its far end may be empty.</param>
public readonly record struct LayeredEnergyBarState(
    float CurrentUnits, float GainUnits, float SpendUnits, float RedOverBlueUnits, float CapacityUnits, bool IsCrystalMode)
{
    /// <summary>Beyond so many points, a cell stands for more than one.</summary>
    public const int MaxPhysicalCells = 50;

    /// <summary>Less than this is not seen.</summary>
    public const float Trace = 0.001f;

    private const float Tolerance = 0.01f;

    public float RedAnchorUnits => CurrentUnits + GainUnits;
    public float OverloadUnits => MathF.Max(0, CapacityUnits - MaxPhysicalCells);
    public int CellCount => CapacityUnits <= Trace ? 0 : (int)MathF.Min(MaxPhysicalCells, MathF.Ceiling(CapacityUnits));
    public float UnitsPerCell => MathF.Max(Tolerance, CapacityUnits / Math.Max(1, CellCount));

    /// <summary>Only energy that is held, or the crystals that stand for it.</summary>
    public static LayeredEnergyBarState Holding(int amount, bool isCrystalMode)
    {
        float held = amount / AmountPerUnit(isCrystalMode);
        return new LayeredEnergyBarState(held, 0, 0, 0, held, isCrystalMode);
    }

    /// <summary>The spend is taken first from what comes back.</summary>
    public static LayeredEnergyBarState Of(EnergyPreviewData preview)
    {
        float unit = AmountPerUnit(preview.IsCrystalMode);
        float whole = (float)preview.CurrentAp + preview.Recovery;
        float spend = MathF.Min(whole, preview.Cost);
        float fromHeld = MathF.Max(0, spend - preview.Recovery);
        return new LayeredEnergyBarState(
            (preview.CurrentAp - fromHeld) / unit, MathF.Max(0, preview.Recovery - spend) / unit, spend / unit, fromHeld / unit,
            whole / unit, preview.IsCrystalMode);
    }

    public static LayeredEnergyBarState LerpLayeredState(LayeredEnergyBarState a, LayeredEnergyBarState b, float t)
    {
        return new LayeredEnergyBarState(
            Mix(a.CurrentUnits, b.CurrentUnits), Mix(a.GainUnits, b.GainUnits), Mix(a.SpendUnits, b.SpendUnits),
            Mix(a.RedOverBlueUnits, b.RedOverBlueUnits), Mix(a.CapacityUnits, b.CapacityUnits), b.IsCrystalMode);

        float Mix(float from, float to) => float.Lerp(from, to, Math.Clamp(t, 0, 1));
    }

    public static bool Differ(float a, float b) => MathF.Abs(a - b) >= Tolerance;

    public bool ApproxEquals(LayeredEnergyBarState other) =>
        IsCrystalMode == other.IsCrystalMode
        && !(Differ(CurrentUnits, other.CurrentUnits) || Differ(GainUnits, other.GainUnits) || Differ(SpendUnits, other.SpendUnits)
            || Differ(RedOverBlueUnits, other.RedOverBlueUnits) || Differ(CapacityUnits, other.CapacityUnits));

    /// <summary>A length of the bar as the player counts it: in energy or in crystals.</summary>
    public int AmountOf(float units) => (int)MathF.Round(units * AmountPerUnit(IsCrystalMode));

    /// <summary>How many cells a length of the bar begins.</summary>
    public int CellsOver(float units) => (int)MathF.Ceiling(units / UnitsPerCell - Trace);

    /// <summary>A cell takes the colour that covers most of it; red wins a tie, then green.</summary>
    public EnergyCellLook CellAt(int index)
    {
        float width = UnitsPerCell;
        float start = index * width;
        float blue = Share(0, CurrentUnits);
        float green = Share(CurrentUnits, RedAnchorUnits);
        float red = Share(RedAnchorUnits, RedAnchorUnits + SpendUnits);
        if (red > Trace && red >= green && red >= blue)
        {
            bool isHeld = RedOverBlueUnits > Trace && start + width / 2 < RedAnchorUnits + RedOverBlueUnits;
            return new EnergyCellLook(LayeredCellRole.Red, red, isHeld ? LayeredCellRole.Blue : LayeredCellRole.Green);
        }
        if (green > Trace && green >= blue)
            return new EnergyCellLook(LayeredCellRole.Green, green);
        return blue > Trace ? new EnergyCellLook(LayeredCellRole.Blue, blue) : default;

        float Share(float from, float to) => Math.Clamp((MathF.Min(start + width, to) - MathF.Max(start, from)) / width, 0, 1);
    }

    private static float AmountPerUnit(bool isCrystalMode) => isCrystalMode ? BattleController.MerchantCrystalPerEnergy : 1;
}
