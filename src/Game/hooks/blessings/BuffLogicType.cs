namespace BuffSystem;

public enum BuffLogicType
{
    /// <summary>Lasts for the run in one of the grace slots.</summary>
    GraceBuff = 0,

    /// <summary>Acts once when it is gained.</summary>
    PrayerBuff = 1,

    /// <summary>Lasts for the run in one of the divine slots.</summary>
    DivineBuff = 2,

    /// <summary>Only asked for: any kind of the god but prayers.</summary>
    NoPrayerBuff = 3,

    /// <summary>Only asked for: any kind of the god.</summary>
    DefaultBuff = 4,
}
