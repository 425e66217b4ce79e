/*
 * At each kill the maximum grows by 6 before the 10 are healed, so that the healing can fill the
 * new room too.
 */
namespace Game;

/// <summary>打完喝汤</summary>
public sealed class TidalReverb : HookedBlessing
{
    private const int Healing = 10;
    private const int Growth = 6;

    public override string GetDescription() => $"击败敌人时，生命值{Health(Healing)}，生命值上限{Health(Growth)}";

    protected override void Listen(BlessingHooks on) => on.Kill(nourishBuff);

    private Task nourishBuff(EnemyBasicData _) => GrowAndHealAsync(Growth, Healing);
}
