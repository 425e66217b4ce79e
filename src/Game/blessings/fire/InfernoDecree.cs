/*
 * Gives new marks without an effect a burn that is temporary, through GiveOnTable rather than
 * GiveForGood.
 */
namespace Game;

/// <summary>整瓶上火</summary>
public sealed class InfernoDecree() : NewMarkBlessing("附加燃烧")
{
    public override string GetDescription() => $"使生成的无效果刻印临时获得{Term.Burn}效果";

    protected override bool Chooses(MistNumber mark) => !mark.HasEffect;

    protected override Task Change(MistNumber mark) => mark.GiveOnTable(NumberType.Burn);
}
