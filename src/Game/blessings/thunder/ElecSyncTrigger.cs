/*
 * NewMarkBlessing goes through the new marks; this supplies the choice and the change.
 */
namespace Game;

/// <summary>毛衣静电</summary>
public sealed class ElecSyncTrigger() : NewMarkBlessing("永久赋予电磁")
{
    private const float Chance = 0.1f;

    public override string GetDescription() => $"生成黄色刻印时，有{Percent(Chance)}的概率为该刻印永久赋予{Term.Electro}效果";

    /// <summary>
    /// Each call rolls anew, so ask once per mark.
    /// </summary>
    protected override bool Chooses(MistNumber mark) => mark.colorType == ColorType.Yellow && Roll(Chance);

    protected override Task Change(MistNumber mark) => mark.GiveForGood(NumberType.Electro);
}
