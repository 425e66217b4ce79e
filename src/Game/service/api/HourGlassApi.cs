/*
 * Sends the two hourglass requests, both POSTs without any values.
 */
namespace apiCollections;

public sealed class HourGlassApi : ServiceApi<HourGlassApi>
{
    public Task<ServiceReply?> obtainHourItems() => Post("/hourGlass/obtainHourItems");

    public Task<ServiceReply?> upgradeHourItem() => Post("/hourGlass/upgradeHourItems");
}
