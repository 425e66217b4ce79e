namespace Game;

/// <summary>小印养人: the healing takes the place of any other effect.</summary>
public sealed class VeinAlignment : HealGivingBlessing
{
    private const int ValueLimit = 3;

    public override string GetDescription() => $"生成刻印时，若数值＜{ValueLimit}，使其临时附带{Term.Heal}效果，若为蓝色则永久附带{Term.Heal}效果";

    protected override bool Chooses(MistNumber mark) => mark.RuntimeValue < ValueLimit && !mark.Has(NumberType.Heal);
}
