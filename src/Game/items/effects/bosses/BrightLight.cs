namespace Game;

/// <summary>明灯</summary>
public sealed class BrightLight() : BossItem(BossEnemy830001.BrightLight, Guardians.LampEater);
