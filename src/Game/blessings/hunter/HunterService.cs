/*
 * Grants attack power once, 5 for each use of an item recorded in the current run.
 */
namespace Game;

/// <summary>空瓶计数</summary>
public sealed class HunterService : BlessingScript
{
    private const int AttackPerUse = 5;

    /// <summary>
    /// Items used 2 and 3 times give 5 × 5 = 25; without a run the gain is 0.
    /// </summary>
    private static int Gain => AttackPerUse * (GamePlayInfo.CurrentOrNull?.DungeonInventoryConsumableUsage.Sum(used => used.Count) ?? 0);

    public override string GetDescription() => $"本局内每使用{Number(1)}次消耗品，攻击力永久{Power(AttackPerUse)}。当前可获得：{Number(Gain)}";

    public override bool IsOfUseFor(int price) => Gain > 0;

    public override Task OnApplyEffect()
    {
        Player.ModifyAttackPower(Gain);
        return Task.CompletedTask;
    }
}
