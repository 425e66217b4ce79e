/*
 * Gives another copy of a random owned blessing below legendary, or 100 crystals when there is
 * none.
 */
namespace Game;

/// <summary>又来一个</summary>
public sealed class MirrowImage : BlessingScript
{
    private const int Consolation = 100;

    public override string GetDescription() =>
        $"随机获得{Number(1)}个已拥有的传说以下稀有度祝福的初始版本。未拥有祝福时，奇物水晶+{Consolation}";

    public override async Task OnApplyEffect()
    {
        if (AnyOf(Graces.ThoseBelowLegendary) is not { } original)
        {
            await GainNormalCrystalAsync(Consolation);
            return;
        }
        // Loaded by its id rather than taken from the owned object, to get the starting version.
        // The player already owns this blessing, hence allowDuplicate.
        RogueBuffBase? copy = AddressableResourceLoader<RogueBuffBase>.Instance.GetResource(original.oId);
        if (await Blessings.AddRogueBuff(copy, allowDuplicate: true) == RogueBuffAddResult.Added)
            await Say("获得一个拥有的史诗及以下祝福初始版");
    }
}
