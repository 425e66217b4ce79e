/*
 * A separate manager type with the unchanged behaviour of TradeManagerBase.
 */
namespace Game;

public sealed class HeroTimeManager : TradeManagerBase<HeroTimeManager>;
