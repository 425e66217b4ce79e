/*
 * Declares a name and an item id for the phantom breaker, along with the effects, template, summon
 * target and icon of a boss, and adds no behaviour to the base script.
 */
namespace Game;

// TODO: its own way to fight.
public sealed partial class BossEnemy830008 : EnemyUniqueScriptBase
{
    public const string PhantomBreaker = "830008PhantomBreaker";
    public const int PhantomBreakerItemOid = 220012;

    public ParticleEffect? MetalChargeOnceEffect;
    public ParticleEffect? LinkOnceEffect;
    public ParticleEffect? GodCurseOnceEffect;
    public ParticleEffect? GodHealOnceEffect;
    public ParticleEffect? PhantomKeepEffect;
    public ParticleEffect? BombPlantOnceEffect;
    public ParticleEffect? HorseSummonOnceEffect;
    /// <summary>
    /// Null until assigned, like the other references here.
    /// </summary>
    public Template? FlyingHorseTemplate;
    public SceneObject? summonTarget;
    public Sprite? phantomBreakerIcon;
}
