/*
 * Declares three object ids and the effects of a boss, and adds no behaviour to the base script.
 */
namespace Game;

// TODO: its own way to fight.
public sealed partial class BossEnemy830004 : EnemyUniqueScriptBase
{
    public const int PhantomPrincessMaterialOid = 300030;
    public const int MonkSongMaterialOid = 300031;
    public const int BombMarkOid = 220011;

    /// <summary>
    /// The effects are optional and null until assigned.
    /// </summary>
    public ParticleEffect? PhantomEffect;
    public ParticleEffect? BombPlantOnceEffect;
    public ParticleEffect? DanceAttackOnceEffect;
    public ParticleEffect? EleganceStackOnceEffect;
    public ParticleEffect? SpellBreakOnceEffect;
}
