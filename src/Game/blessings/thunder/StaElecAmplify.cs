/*
 * Raises attack power for good whenever a mark effect is reported as Electro.
 */
namespace Game;

/// <summary>指尖噼啪</summary>
public sealed class StaElecAmplify : HookedBlessing
{
    private const float AttackGain = 7;

    public override string GetDescription() => $"触发{Term.Electro}效果时，攻击力永久{Power(AttackGain)}";

    protected override void Listen(BlessingHooks on) => on.MarkEffect(OnEffectTriggered);

    /// <summary>
    /// It counts triggered effects, not marks used; other effects pass.
    /// </summary>
    private Task OnEffectTriggered(NumberType effect) => effect == NumberType.Electro ? ChangePowerAsync(AttackGain) : Task.CompletedTask;
}
