/*
 * Refills health at death and then bars itself for ten attacks; both hooks share the count of
 * attacks left, kept under "cooldown".
 */
namespace Game;

/// <summary>灰里翻身</summary>
public sealed class LumiPyreReso : HookedBlessing
{
    private const string ParamCooldownKey = "cooldown";
    private const int ResetCost = 10;

    /// <summary>
    /// Runs against the cooldown: 10 attacks left show as 0 of 10, 3 left as 7 of 10.
    /// </summary>
    protected override (int Done, int Needed) Progress => (ResetCost - Cooldown, ResetCost);

    private int Cooldown => GetParam(ParamCooldownKey, 0);

    public override string GetDescription() =>
        $"生命值归零时恢复至满；触发后攻击{Number(ResetCost)}次可再次触发。当前：{(Cooldown < 1 ? "可触发" : $"还需攻击{Number(Cooldown)}次")}。";

    protected override void PrepareParams() => SetParam(ParamCooldownKey, Cooldown);

    protected override void Listen(BlessingHooks on)
    {
        on.Death(OnDeath);
        on.Attack(OnSoulRelease);
    }

    private Task OnDeath(bool _)
    {
        if (Cooldown > 0)
            return Task.CompletedTask;
        // Stored before the healing is awaited, so another death meanwhile already finds the
        // cooldown running.
        Store(ParamCooldownKey, ResetCost);
        return ChangeHealthAsync(Player.maxHealthPoints);
    }

    private Task OnSoulRelease(Dictionary<int, MistNumber> _)
    {
        if (Cooldown > 0)
            Store(ParamCooldownKey, Cooldown - 1);
        return Task.CompletedTask;
    }
}
