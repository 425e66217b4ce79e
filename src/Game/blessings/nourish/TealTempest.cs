/*
 * Trades attack power for health at 1 to 2, never taking power below 1, and heals once for all
 * trades together.
 */
namespace Game;

/// <summary>卸甲换粮</summary>
public sealed class TealTempest : BlessingScript
{
    private const int HealthPerTrade = 2;
    private const int MostTrades = 100;

    public override string GetDescription() =>
        $"攻击力{Power(-1)}，同时生命值{Health(HealthPerTrade)}，重复至攻击力为{InPowerColor(1)}（最多{Number(MostTrades)}次）";

    public override bool IsOfUseFor(int price) =>
        PlayerStatusController.InstanceOrNull is { attackPower: >= 2 } player && player.healthPoints < player.maxHealthPoints;

    public override Task OnApplyEffect()
    {
        // The cast drops the fraction: power 12.5 makes 11 trades, leaves 1.5 and heals 22. Power
        // below 2 makes none.
        int trades = Math.Min((int)(Player.attackPower - 1), MostTrades);
        for (int trade = 0; trade < trades; trade++)
            Player.ModifyAttackPower(-1);
        return trades > 0 ? Player.ModifyHealthPoints(HealthPerTrade * trades) : Task.CompletedTask;
    }
}
