/*
 * Pays ten crystals either way: out of the used slot when spent, from the received mark when the
 * bell answers.
 */
namespace Game;

/// <summary>拾晶铃</summary>
public sealed class CrystalResonanceOrb()
    : ResonanceOrb(BuffEffectType.CrystalAddition, "获得刻印时奇物水晶+10", "获得：10点奇物水晶", "奇物水晶+10")
{
    private const int Crystals = 10;

    protected override Task GrantLastingGainAsync() => UsedSlot.PayCrystalsAsync(Crystals);

    protected override Task AnswerAsync(MistNumber? mark) => CrystalGainPresenter.GainNormalFromMistNumberAsync(Crystals, mark);
}
