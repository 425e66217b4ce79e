/*
 * Readies its table on starting; the query must finish before sorting.
 */
namespace Game;

public sealed class HeroMaterialManager : MaterialTradeManager<HeroMaterialManager>
{
    protected override async Task OnStartAsync()
    {
        await InitialManager();
        OpenTableSync();
    }
}
