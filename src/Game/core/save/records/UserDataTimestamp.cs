namespace Persistence.TableDataObject;

/// <summary>Moments as the save keeps them: UTC ticks, 0 for never.</summary>
public static class UserDataTimestamp
{
    public static DateTime? FromUtcTicks(long ticks) =>
        ticks < 1 || ticks > DateTime.MaxValue.Ticks ? null : new DateTime(ticks, DateTimeKind.Utc);

    public static long ToUtcTicks(DateTime? moment) => moment?.ToUniversalTime().Ticks ?? 0;
}
