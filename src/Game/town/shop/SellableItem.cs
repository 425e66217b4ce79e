/*
 * Pairs a material with the count held when the offer was listed.
 */
namespace Game;

public sealed record SellableItem(SellItemData Data, int OwnedCount);
