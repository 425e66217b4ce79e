namespace Game;

/// <summary>Which blow may move the camera. The numbers are no order: compare by <see cref="CameraImpactRanks.GetPriorityRank"/>.</summary>
public enum CameraImpactPriority
{
    Normal = 0,
    CriticalKill = 1,
    Boss = 2,
    Tier2 = 3,
    Tier3 = 4,
    Tier4 = 5,
}

public static class CameraImpactRanks
{
    public static int GetPriorityRank(this CameraImpactPriority priority) => priority switch
    {
        CameraImpactPriority.CriticalKill or CameraImpactPriority.Tier2 => 2,
        CameraImpactPriority.Tier3 => 3,
        CameraImpactPriority.Tier4 => 4,
        CameraImpactPriority.Boss => 5,
        _ => 1,
    };
}
