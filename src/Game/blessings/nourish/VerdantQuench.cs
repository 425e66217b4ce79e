/*
 * At each attack, raises the maximum and then heals by 3 for each overloaded blue element, so two
 * give 6 of both. Without one, nothing is healed or said.
 */
namespace Game;

/// <summary>泼水生根</summary>
public sealed class VerdantQuench : HookedBlessing
{
    private const int HealthPerElement = 3;

    public override string GetDescription() => $"{Term.OverloadAttack}每含{Number(1)}个水元素，生命值与上限各{Health(HealthPerElement)}。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots)
    {
        int gain = HealthPerElement * slots.Overloaded(ColorType.Blue);
        return gain > 0 ? GrowAndHealAsync(gain, gain) : Task.CompletedTask;
    }
}
