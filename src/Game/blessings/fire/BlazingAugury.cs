/*
 * Stores how many attacks have overwritten an effect, each worth 0.1 attack multiplier. A red cast
 * gives lasting burn to the marks in the slots and may raise that count by one.
 */
namespace Game;

/// <summary>灶台全着: one step for an attack, however many effects it overwrites.</summary>
public sealed class BlazingAugury : HookedBlessing
{
    private const string ParamMultCountKey = "auguryMultCount";
    private const float PerOverwriteMult = 0.1f;
    private const int MaxOverwriteCount = 20;

    /// <summary>
    /// Capped on reading as well, so the bonus cannot pass 20 × 0.1 = 2 whatever number is stored.
    /// </summary>
    private int OverwriteCount => Math.Min(GetParam(ParamMultCountKey, 0), MaxOverwriteCount);

    public override string GetDescription() =>
        $"攻击倍率{Times(1 + OverwriteCount * PerOverwriteMult, "F2")}。使用{Term.FireCast}、{Term.FireCast}*双重或{Term.FireCast}*三重时，"
        + $"为所有插槽中的刻印永久附加{Term.Burn}效果。"
        + $"如本次覆盖了原有效果，则前述加成{FactorChange(PerOverwriteMult)}，最高增加至{Factor(1 + MaxOverwriteCount * PerOverwriteMult)}";

    public override Task ApplyDamageContribution(DamageContext context) => ContributeBonus(OverwriteCount * PerOverwriteMult);

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots)
    {
        if (!slots.IsCast(ColorType.Red))
            return Task.CompletedTask;
        // A mark whose burn is only temporary is taken too, since it still lacks the lasting one.
        List<MistNumber> unlit = [.. slots.Marks.Numbered.Where(mark => !mark.Has(NumberType.Burn) || !mark.HasForGood(NumberType.Burn))];
        // Checked before the marks change, because afterwards their old effects could not be seen.
        // A mark without an effect, or one already burning, is no overwrite.
        if (unlit.Exists(mark => mark.HasEffect && !mark.Has(NumberType.Burn)))
            SetParam(ParamMultCountKey, Math.Min(OverwriteCount + 1, MaxOverwriteCount));
        return SayWhile("附加燃烧", unlit.Select(mark => mark.GiveForGood(NumberType.Burn)));
    }
}
