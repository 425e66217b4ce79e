namespace Game;

/// <summary>当铺眼红</summary>
public sealed class HyperInflation : HookedBlessing
{
    private const int ValueAddPerMark = 10;

    public override string GetDescription() => $"攻击时，每使用{Number(1)}个刻印，当前持有的所有祝福价值各+{ValueAddPerMark}奇物水晶。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots)
    {
        int raise = slots.Used() * ValueAddPerMark;
        if (raise == 0)
            return Task.CompletedTask;
        foreach (RogueBuffBase grace in Graces)
            RaiseValue(grace, raise);
        return Say($"祝福价值+{raise}");
    }
}
