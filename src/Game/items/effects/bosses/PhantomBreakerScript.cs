namespace Game;

/// <summary>幻影破阵符</summary>
public sealed class PhantomBreakerScript() : BossItem(BossEnemy830008.PhantomBreaker, Guardians.RockCrown);
