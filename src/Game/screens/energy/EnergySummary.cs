namespace Game;

/// <summary>The line below the energy bar.</summary>
public static class EnergySummary
{
    public const string Unknown = "--";

    private const string HeldColor = "#6CB6FF";
    private const string GainColor = "#59E673";
    private const string LossColor = "#FF5959";
    private const string AsideColor = "#999999";

    public static string Plain(EnergyPreviewData preview) => $"{Word(preview.IsCrystalMode)}：{preview.CurrentAp}";

    /// <summary>While a mark's number is hidden, the preview must not give it away.</summary>
    public static string Veiled(EnergyPreviewData preview) => Plain(preview) + "（预计??）";

    public static string BuildDetailedEnergySummary(EnergyPreviewData preview) =>
        Sum(preview.IsCrystalMode, preview.CurrentAp, preview.Recovery, preview.DisplayedSpend)
        + (preview.CostlyPreviousSum is { } previous ? Piece(AsideColor, $"（上一次参考值:{previous}）") : "")
        + (preview.HpDeduct > 0 ? Piece(LossColor, $"-{preview.HpDeduct}生命值") : "");

    /// <summary>Counts along with the cells while they are settled.</summary>
    public static string BuildSettlementAnimText(LayeredEnergyBarState bar) =>
        Sum(bar.IsCrystalMode, bar.AmountOf(bar.CurrentUnits), bar.AmountOf(bar.GainUnits), bar.AmountOf(bar.SpendUnits));

    /// <summary>A length of the bar: whole where it is nearly so, else with one decimal.</summary>
    public static string FormatLayeredUnitValue(float value) =>
        LayeredEnergyBarState.Differ(value, MathF.Round(value)) ? $"{value:0.0}" : $"{(int)MathF.Round(value)}";

    private static string Sum(bool isCrystalMode, int held, int gain, int spend) =>
        $"{Word(isCrystalMode)}：<color={HeldColor}>{held}</color>"
        + (gain > 0 ? Piece(GainColor, $"+{gain}") : "")
        + (spend > 0 ? Piece(LossColor, $"-{spend}") : "");

    private static string Word(bool isCrystalMode) => isCrystalMode ? "水晶" : "能量";

    private static string Piece(string color, string text) => $" <color={color}>{text}</color>";
}
