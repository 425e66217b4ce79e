/*
 * Declares the venom and potion ids, effects, spider templates and spawn places of a boss, with a
 * dynamite handler that does nothing.
 */
namespace Game;

// TODO: its own way to fight.
public sealed partial class BossEnemy830006 : EnemyUniqueScriptBase
{
    public const int venomDeadlyOid = 220008;
    public const int venomDilutedOid = 220009;
    public const int venomHarmlessOid = 220010;
    public const int VenomHealPotionOid = 220013;

    public ParticleEffect? SpiderSummonOnceEffect;
    public ParticleEffect? VenomInjectOnceEffect;
    public ParticleEffect? SpiderExplosionChargeKeepEffect;
    public ParticleEffect? SpiderExplosionOnceEffect;
    public ParticleEffect? RelicOnceEffect;
    public Template? SuicideSpiderTemplate;
    public Template? PoisonSpiderTemplate;
    public SceneObject? SpiderSpawnRoot;
    /// <summary>
    /// Null until assigned, which is not the same as an empty list.
    /// </summary>
    public List<SceneObject>? SpiderSpawnSlots;

    /// <summary>
    /// The task is already complete, so a caller that awaits it goes straight on.
    /// </summary>
    public Task OnDynamiteUsed() => Task.CompletedTask;
}
