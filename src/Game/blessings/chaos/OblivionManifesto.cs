/*
 * Contributes a constant bonus of 3, a factor of 4, and strips new marks of their effects for
 * good. The numbered marks are stripped together, and the hook waits until all are done.
 */
namespace Game;

/// <summary>白纸最凶</summary>
public sealed class OblivionManifesto : HookedBlessing
{
    private const float Bonus = 3;

    public override string GetDescription() => $"攻击倍率{Times(1 + Bonus)}。生成刻印时，永久移除生成刻印的所有效果";

    public override Task ApplyDamageContribution(DamageContext context) => ContributeBonus(Bonus);

    protected override void Listen(BlessingHooks on) => on.NewMarks(OnGenerateMark);

    private Task OnGenerateMark(List<MistNumber> marks) =>
        Task.WhenAll(marks.Numbered.Select(mark => mark.TakeEffectForGood()));
}
