/*
 * Adds lasting attack power for each used mark. The red amount replaces the common one, so a red,
 * a blue and a yellow mark give 2 + 1 + 1 = 4.
 */
namespace Game;

/// <summary>越打越烫</summary>
public sealed class BlazingScarResonance : HookedBlessing
{
    private const int AttackPerMark = 1;
    private const int AttackPerRedMark = 2;

    public override string GetDescription() =>
        $"攻击时，每使用{Number(1)}个刻印，攻击力永久{Power(AttackPerMark)}；红色刻印改为{Power(AttackPerRedMark)}。";

    protected override void Listen(BlessingHooks on) => on.MarkUsed(OnSlotMarkProcessed);

    private Task OnSlotMarkProcessed(MistNumber mark, DamageContext _) =>
        ChangePowerAsync(mark.colorType == ColorType.Red ? AttackPerRedMark : AttackPerMark);
}
