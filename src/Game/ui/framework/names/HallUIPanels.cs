namespace KelmoroUIFrameWork;

/// <summary>The panels that prepare a run.</summary>
public static class HallUIPanels
{
    public const string SelectMarkPanel = "SelectMarkPanel";
    public const string SpiritPanel = "SpiritPanel";
    public const string MagicScentPanel = "MagicScentPanel";
}
