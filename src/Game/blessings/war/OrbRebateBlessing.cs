namespace Game;

/// <summary>Pays crystals for each payment with fate orbs, however many it takes.</summary>
public abstract class OrbRebateBlessing(int crystals) : HookedBlessing
{
    public sealed override string GetDescription() => $"使用命运变换球时，奇物水晶+{crystals}";

    protected sealed override void Listen(BlessingHooks on) => on.ItemUsed(OnConsumeShopBall);

    private Task OnConsumeShopBall(ItemSO item) => item.oId == ItemSO.ShopOrbOid ? GainNormalCrystalAsync(crystals) : Task.CompletedTask;
}
