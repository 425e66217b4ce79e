namespace DailyScript.ItemScript;

/// <summary>冰冷的熔岩</summary>
public sealed class ColdLava() : BossItem(BossEnemy830003.ColdLavaItemName, Guardians.SixFingers, Guardians.WormKing);
