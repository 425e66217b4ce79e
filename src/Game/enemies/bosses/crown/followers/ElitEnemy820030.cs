/*
 * Summons three horses after arriving and lets their number set the width of its attack. Horses
 * are its Children, so killing them narrows the next attack that HorseCoopSkill prepares; its
 * death severs the link that would give the last guardian his own.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>牧马侍: three winged horses shield it, and it strikes one slot more than horses stand.</summary>
public sealed class ElitEnemy820030() : FollowerScript(FollowerLink.GodSummon)
{
    public Template FlyingHorsePrefab = null!;
    public SceneObject summonTarget = null!;
    public ParticleEffect? SummonOnceEffect;
    public ParticleEffect? AttackEffect;

    private static EnemyDescription Will => LastWill("神灵召唤", "神灵召唤");

    public override async Task AssignUniqueMecanism()
    {
        skillPool.Add(new HorseCoopSkill(AttackEffect) { Cooldown = 1 });
        ShowLastWill(Will);
        await base.AssignUniqueMecanism();
        await this.Arrive();
        await Announce("神灵召唤");
        // Killed during the announcement, it summons nothing.
        if (IsAlive)
            FlyingHorses.Summon(this, FlyingHorsePrefab, summonTarget, SummonOnceEffect);
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
        [Entry(DescriptionIconType.Call, "神灵召唤", $"开局召唤{Em("3个神灵飞马")}（{Em("20%")}生命值）"), Will];

    protected override Task LastAct() => TellLines(Will.title, "Boss失去神灵召唤");

    private sealed class HorseCoopSkill(ParticleEffect? effect) : EnemySkill("飞马协同")
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            VFXHelper.Play(effect);
            // Three horses give four slots, none gives one. The count is taken while preparing, so
            // a horse killed later in the turn doesn't take its slot away.
            int[] slots = SlotPlacement.Distinct(enemy.Children.Count + 1);
            SkillDescription.content = $"当前攻击{Em(slots.Length)}个槽位";
            SlotPlacement.SetDamage(slots, enemy.AttackValue());
            await enemy.Announce($"协同攻击×{slots.Length}");
            enemy.Foretell();
        }
    }
}
