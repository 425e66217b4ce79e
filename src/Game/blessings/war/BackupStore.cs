/*
 * Gives three shop orbs when it is applied, and listens to no later event.
 */
namespace Game;

/// <summary>军需三球</summary>
public sealed class BackupStore : BlessingScript
{
    private const int Orbs = 3;

    public override string GetDescription() => $"命运变换球{NumberChange(Orbs)}";

    public override Task OnApplyEffect() => GiveItemAsync(ItemSO.ShopOrbOid, Orbs);
}
