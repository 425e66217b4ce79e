namespace DailyScript.ItemScript.ConsumableScript;

/// <summary>滚烫的冰雪</summary>
public sealed class HotIce() : BossItem(BossEnemy830003.HotIceItemName, Guardians.SixFingers, Guardians.WormKing);
