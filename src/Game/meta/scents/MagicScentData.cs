namespace HourGlassSpace;

/// <summary>A scent at the level that was chosen when it was asked for. At level 0 it is not selected and has no effect.</summary>
public sealed class MagicScentData(StaticMagicScentDO row, bool isUnlocked, int selectedLevel)
{
    public bool isUnlocked { get; } = isUnlocked;
    public int selectedLevel { get; } = selectedLevel;

    public long oid => row.oid;
    public string name => row.name ?? "";
    public string description => row.description ?? "";
    public MagicScentEffectType effectType => row.effectType;
    public string iconPath => row.iconPath ?? "";
    public int displayOrder => row.displayOrder;
    public int maxLevel => row.maxLevel;
    public IReadOnlyList<float> effectValues => row.effectValues ?? [];
    public IReadOnlyList<int> heatValues => row.heatValues ?? [];
    public IReadOnlyList<string> levelDescriptions => row.levelDescriptions ?? [];

    public bool isSelected => selectedLevel > 0;
    public float currentEffectValue => effectValues.ElementAtOrDefault(selectedLevel - 1);
    public int currentHeatValue => heatValues.ElementAtOrDefault(selectedLevel - 1);
    public string currentDescription => levelDescriptions.ElementAtOrDefault(selectedLevel - 1) ?? "";
}
