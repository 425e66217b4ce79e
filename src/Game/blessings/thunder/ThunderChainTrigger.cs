/*
 * On an attack, picks one slotted yellow mark at random among those without an effect and gives it
 * the electro effect for good; if there is none, nothing happens and nothing is said.
 */
namespace Game;

/// <summary>排队充电</summary>
public sealed class ThunderChainTrigger : HookedBlessing
{
    public override string GetDescription() => $"攻击时，插槽中随机{Number(1)}个无效果的黄色刻印永久获得{Term.Electro}效果。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots)
    {
        List<MistNumber> plain = [.. slots.Marks.Numbered.Where(mark => mark.colorType == ColorType.Yellow && !mark.HasEffect)];
        return plain.Count > 0 ? SayWhile("赋予电磁", Chance.Rules.Pick(plain).GiveForGood(NumberType.Electro)) : Task.CompletedTask;
    }
}
