/*
 * Joins a good's table data with its saved progress to decide whether it is offered.
 */
namespace Game;

public sealed record BuyItemStatus(BuyItemData StaticData, BuyItemState RuntimeState)
{
    public bool IsOnSale => RuntimeState.IsUnlocked && (StaticData.Repeatable || !RuntimeState.IsPurchased);
}
