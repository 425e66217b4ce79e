/*
 * Turns a tenth of a lost blessing's value into attack power: a value of 150 gives 15.
 */
namespace Game;

/// <summary>散伙饭</summary>
public sealed class AbilityBundle : HookedBlessing
{
    private const float Share = 0.1f;

    public override string GetDescription() => $"失去祝福时，攻击力永久+此祝福价值的{InPowerColor(Percent(Share))}";

    protected override void Listen(BlessingHooks on) => on.BlessingLost(OnBuffLost);

    /// <summary>
    /// Its own loss pays nothing, nor does a blessing without value.
    /// </summary>
    private Task OnBuffLost(RogueBuffBase lost) =>
        lost != OwnerBuff && lost.crysTalValue > 0 ? ChangePowerAsync(lost.crysTalValue * Share, "F2") : Task.CompletedTask;
}
