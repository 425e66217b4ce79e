/*
 * Counts the marks used in attacks and raises this blessing's own crystal value by 50 for each 10.
 */
namespace Game;

/// <summary>越老越值钱</summary>
public sealed class SavingsSense() : CountingBlessing("markCount", Threshold)
{
    private const int Threshold = 10;
    private const int ValueAdd = 50;

    public override string GetDescription() => $"攻击中每累计使用{Number(Threshold)}个刻印，此祝福价值+{ValueAdd}奇物水晶。{Standing}。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    protected override Task RewardAsync()
    {
        // The value belongs to the owned buff, so OwnerBuff must be set whenever a reward falls
        // due.
        RaiseValue(OwnerBuff!, ValueAdd);
        return Say($"祝福价值+{ValueAdd}");
    }

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots) => CountAsync(slots.Used());
}
