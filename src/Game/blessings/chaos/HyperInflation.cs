/*
 * Raises the value of the held graces at an attack by 10 for each used mark, until 500 has been
 * added to a grace.
 */
namespace Game;

/// <summary>当铺眼红</summary>
public sealed class HyperInflation : HookedBlessing
{
    private const int ValueAddPerMark = 10;

    /// <summary>Without an end to it, five sales would pay more than all the fights of a run.</summary>
    private const int MostValueAdded = 500;

    public override string GetDescription() =>
        $"攻击时，每使用{Number(1)}个刻印，当前持有的所有祝福价值各+{ValueAddPerMark}奇物水晶，已提高{MostValueAdded}的除外。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots)
    {
        int raise = slots.Used() * ValueAddPerMark;
        // Graces at the limit drop out; once none is left, nothing is raised or announced.
        List<RogueBuffBase> rising = Graces.FindAll(grace => ValueAddedTo(grace) < MostValueAdded);
        if (raise == 0 || rising.Count == 0)
            return Task.CompletedTask;
        // The last raise is cut to what is missing: with 480 added and three marks used, a grace
        // gets 20 instead of 30.
        foreach (RogueBuffBase grace in rising)
            RaiseValue(grace, Math.Min(raise, MostValueAdded - ValueAddedTo(grace)));
        return Say($"祝福价值+{raise}");
    }
}
