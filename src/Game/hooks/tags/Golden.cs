/*
 * Adds a tenth to crystal gains while the tag is held, through a callback registered on receipt
 * and unregistered on removal.
 */
namespace Game;

public sealed class Golden : RogueTagBasic
{
    public override string getName() => "黄金";

    public override string GetDescription() => "获得奇物水晶时额外获得<color=yellow>10%</color>";

    public override Task receivingEffect()
    {
        RogueActionHandler.Instance.RegistMageCristalGain(goldenPower);
        return Task.CompletedTask;
    }

    public override Task removingEffect()
    {
        RogueActionHandler.Instance.UnRegistMageCristalGain(goldenPower);
        return Task.CompletedTask;
    }

    private async Task<int> goldenPower(int inputCrystal)
    {
        // Integer division: 25 crystals bring 2 more, while 9 bring 0, which CrystalGainPresenter
        // drops.
        await GainExtraCrystalAsync(inputCrystal / 10);
        // The input goes back unchanged, because the bonus is a separate gain.
        return inputCrystal;
    }
}
