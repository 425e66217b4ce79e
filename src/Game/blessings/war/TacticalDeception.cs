namespace Game;

/// <summary>钱能开山</summary>
public sealed class TacticalDeception() : CountingBlessing("crystalAccum", CrystalPerBonus)
{
    private const int CrystalPerBonus = 20;
    private const int AttackBonus = 5;

    public override string GetDescription() =>
        $"每获得{CrystalPerBonus}奇物水晶，攻击力永久{Power(AttackBonus)}。当前：\u200B{OutOf(Count, CrystalPerBonus)}";

    // A save from the middle of a large gain holds what was not yet paid.
    protected override void PrepareParams()
    {
        base.PrepareParams();
        if (Count >= CrystalPerBonus)
            Player.ModifyAttackPower(Count / CrystalPerBonus * AttackBonus);
        Count %= CrystalPerBonus;
    }

    protected override void Listen(BlessingHooks on)
    {
        on.CrystalsComing(OnCrystalGain);
        on.ExtraCrystals(OnExtraCrystalGain);
    }

    protected override Task RewardAsync() => ChangePowerAsync(AttackBonus);

    private async Task<int> OnCrystalGain(int amount)
    {
        await CountAsync(amount);
        return amount;
    }

    private Task OnExtraCrystalGain(int amount) => CountAsync(amount);
}
