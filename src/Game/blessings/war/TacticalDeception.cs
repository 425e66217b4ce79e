namespace Game;

/// <summary>钱能开山</summary>
public sealed class TacticalDeception() : CountingBlessing("crystalAccum", CrystalPerBonus)
{
    private const int CrystalPerBonus = 20;
    private const int AttackBonus = 5;

    /// <summary>A gain that is worth more bonuses than this pays them in one sum: the game waits a second for each popup.</summary>
    private const int MostSingleBonuses = 3;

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
        on.ExtraCrystals(ProcessGain);
    }

    protected override Task RewardAsync() => ChangePowerAsync(AttackBonus);

    private async Task<int> OnCrystalGain(int amount)
    {
        await ProcessGain(amount);
        return amount;
    }

    private Task ProcessGain(int amount)
    {
        long gathered = (long)Count + amount;
        long bonuses = gathered / CrystalPerBonus;
        if (bonuses <= MostSingleBonuses)
            return CountAsync(amount);

        Count = (int)(gathered % CrystalPerBonus);
        return ChangePowerAsync(bonuses * AttackBonus);
    }
}
