namespace Game;

/// <summary>A bottle as the town shows it.</summary>
/// <param name="isUnlocked">As it was when the record was made.</param>
public sealed record MarkContainerData(MarkContainerSO containerSO, bool isUnlocked)
{
    public int oid => containerSO.oId;

    public string displayName => containerSO.ObjectName;

    public Sprite? icon => containerSO.imageUI;
}
