/*
 * Gives a shop orb at 15% of attacks, whatever marks they use.
 */
namespace Game;

/// <summary>草里有球</summary>
public sealed class DogHunt : HookedBlessing
{
    private const float Chance = 0.15f;

    public override string GetDescription() => $"每次攻击有{Percent(Chance)}概率使命运变换球{NumberChange(1)}。";

    protected override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    private async Task OnSoulRelease(Dictionary<int, MistNumber> _)
    {
        // Nothing is given on a failed roll, and nothing is said unless the item was really
        // received.
        if (Roll(Chance) && await GiveItemAsync(ItemSO.ShopOrbOid))
            await Say("命运变换球+1");
    }
}
