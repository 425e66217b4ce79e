/*
 * Turns a hold on a currency display into a popup with the name and description of the matching
 * inventory item, and shows nothing while no inventory service is registered.
 */
namespace Game;

public enum CurrencyKind
{
    Golden = 0,
    SecretGem = 1,
    OpenGem = 2,
}

/// <summary>Explains one of the town's currencies.</summary>
public sealed class CurrencyLongPressTooltip : LongPressTooltip
{
    public CurrencyKind kind;

    /// <summary>
    /// Golden has no arm of its own but shares the default, so a newly added kind would be
    /// explained as golden until it gets one.
    /// </summary>
    public ItemSO ResolveItem(InventoryManager inventory) => kind switch
    {
        CurrencyKind.SecretGem => inventory.GetSecretGem(),
        CurrencyKind.OpenGem => inventory.GetOpenGem(),
        _ => inventory.GetGolden(),
    };

    protected override void Explain()
    {
        if (ServiceLocator.GetService<InventoryManager>() is not { } inventory)
            return;

        ItemSO currency = ResolveItem(inventory);
        LongPressButton.Explain(currency.ObjectName, currency.description);
    }
}
