/*
 * Gives a new red mark without an effect a 15% chance of lasting burn.
 */
namespace Game;

/// <summary>火星落纸</summary>
public sealed class BurnCatalyst() : NewMarkBlessing("附加燃烧")
{
    private const float Chance = 0.15f;

    public override string GetDescription() => $"生成刻印时，若该刻印为无效果的红色刻印，则有{Percent(Chance)}的概率永久为其附加{Term.Burn}效果";

    /// <summary>
    /// The roll stands last, so it is made just for marks that qualify.
    /// </summary>
    protected override bool Chooses(MistNumber mark) => mark.colorType == ColorType.Red && !mark.HasEffect && Roll(Chance);

    protected override Task Change(MistNumber mark) => mark.GiveForGood(NumberType.Burn);
}
