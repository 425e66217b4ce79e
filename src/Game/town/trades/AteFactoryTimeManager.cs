/*
 * Adds nothing to TradeManagerBase but a manager type of its own.
 */
namespace Game;

public sealed class AteFactoryTimeManager : TradeManagerBase<AteFactoryTimeManager>;
