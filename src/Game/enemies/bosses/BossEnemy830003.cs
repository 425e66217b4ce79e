/*
 * Declares two item names and the effects, worm template and summon position of a boss, and adds
 * no behaviour to the base script.
 */
namespace Game;

// TODO: its own way to fight.
public sealed partial class BossEnemy830003 : EnemyUniqueScriptBase
{
    public const string ColdLavaItemName = "220005 ColdLava";
    public const string HotIceItemName = "220004 HotIce";

    public ParticleEffect? SwarmChargeEffect;
    public ParticleEffect? SwarmSummonEffect;
    public ParticleEffect? SwarmDeadEffect;
    public ParticleEffect? HotIceEffect;
    public ParticleEffect? ColdJavaEffect;
    public ParticleEffect? SplitModeOnceEffect;
    public ParticleEffect? SelfDestructOnceEffect;
    /// <summary>
    /// Like the effects, null until it is assigned.
    /// </summary>
    public Template? LavaWormTemplate;
    public SceneObject? SummonPosition;
}
