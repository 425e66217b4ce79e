/*
 * Claims the hourglass's items through HourGlassService and passes the list, which is null after a
 * failure, to the claim display.
 */
namespace HourGlassSpace;

/// <summary>Shows what the hourglass has gathered.</summary>
public sealed class HourGlassManager : GameManagerBase<HourGlassManager>
{
    public void ObtainResource() => ObtainAsync().Forget();

    private static async Task ObtainAsync() =>
        await UiPresentTool.showObtain(await HourGlassService.Instance.obtainHourItem(), ObtainType.Claim);
}
