/*
 * Adds a pause of 300 ms after the inherited death rattle, so the venoms are handled first.
 */
namespace Game;

/// <summary>淡味毒卵: leaves two diluted venoms.</summary>
public sealed class Enemy810046() : VenomEggEnemy("亡语：毒液遗留", Venom.DilutedOid, 2, "稀释的毒液")
{
    private const int PauseAfterVenomMs = 300;

    protected override async Task DeathRattle()
    {
        await base.DeathRattle();
        await Pause(PauseAfterVenomMs);
    }
}
