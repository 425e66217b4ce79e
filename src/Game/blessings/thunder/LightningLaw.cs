/*
 * At each attack, gives Electro to numbered marks in the hand that have no effect yet.
 */
namespace Game;

/// <summary>候补触电</summary>
public sealed class LightningLaw : HookedBlessing
{
    private const float OtherChance = 0.2f;

    public override string GetDescription() => $"攻击时，插槽外无效果的刻印永久获得{Term.Electro}效果：黄色必定，其他颜色各有{Percent(OtherChance)}概率。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    /// <summary>
    /// Yellow marks skip the roll; each other mark rolls for itself as the query is enumerated.
    /// </summary>
    private Task OnSoulRelease(Dictionary<int, MistNumber> _) => SayWhile("赋予电磁",
        from mark in Deck.GetHandMistNumbers().Numbered
        where !mark.HasEffect && (mark.colorType == ColorType.Yellow || Roll(OtherChance))
        select mark.GiveForGood(NumberType.Electro));
}
