/*
 * Takes its offers, counts and prices wholly from TradeManagerBase.
 */
namespace Game;

public sealed class StoreManager : TradeManagerBase<StoreManager>;
