namespace Game;

// The row's other dress: six stages, one for every ten points, in which the flames change their colour and grow.
public sealed partial class EnergyFlameStageController
{
    private const int EnergyPerStage = 10;

    private static readonly (string Picture, float BaseScale, float PunchScale)[] stages =
    [
        ("plain", 1, 1.4f), ("grey", 1.1f, 1.55f), ("green", 1.18f, 1.65f),
        ("blue", 1.25f, 1.75f), ("grey", 1.3f, 1.85f), ("red", 1.35f, 1.95f),
    ];

    /// <summary>From 1 to 6.</summary>
    public static int GetStage(int energyValue) => Math.Min((Math.Max(1, energyValue) - 1) / EnergyPerStage + 1, stages.Length);

    /// <summary>
    /// More energy than cells goes round the row again; the cells that this lap has not reached keep the stage of the last.
    /// </summary>
    public static int GetIconStage(int iconIndex, int totalEnergy, int iconCap)
    {
        int reached = (totalEnergy - 1) % Math.Max(1, iconCap) + 1;
        return GetStage(totalEnergy > iconCap && iconIndex >= reached ? totalEnergy - reached : totalEnergy);
    }

    public static float GetBaseScale(int stage) => stages[IndexOrFirst(stage)].BaseScale;

    public static float GetPunchScale(int stage) => stages[IndexOrFirst(stage)].PunchScale;

    public static Sprite GetStagePrefab(int stage) =>
        Sprites.Get($"fight/energy/{stages[Math.Clamp(stage, 1, stages.Length) - 1].Picture}");

    /// <summary>Each flame that shows wears its stage until the row is drawn again.</summary>
    public void UpdateIdleEffects(int energyValue)
    {
        List<EnergyCell> shown = cells.FindAll(cell => cell.Look.Role != LayeredCellRole.Hidden);
        foreach ((int index, EnergyCell cell) in shown.Index())
        {
            int stage = GetIconStage(index, energyValue, shown.Count);
            cell.Wear(GetStagePrefab(stage), GetBaseScale(stage));
        }
    }

    public void StopAllIdleEffects()
    {
        Pulse(false);
        Throb(0);
    }

    private static int IndexOrFirst(int stage) => stage >= 1 && stage <= stages.Length ? stage - 1 : 0;
}
