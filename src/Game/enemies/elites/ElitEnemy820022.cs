/*
 * A single non-attacking skill counts the diluted and deadly venoms in the player's piles and
 * raises one soldier for each. Fighters come first and heroes after them, both through Raise,
 * which shows the call and then places the soldiers one by one.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>点名骨将: raises, once, a fighter for each diluted venom in the player's bottle and a hero for each deadly one.</summary>
public sealed class ElitEnemy820022 : EnemyUniqueScriptBase
{
    private const string FighterCall = "亡灵召唤";
    private const string HeroCall = "恶灵召唤";
    private const float SummonSlotOccupyDistance = 0.6f;
    /// <summary>
    /// Shares of the general's maximum health: with 1600, a fighter gets 100 and a hero 200. The
    /// card text spells out the same fractions, so change them together.
    /// </summary>
    private const float FighterShare = 1f / 16;
    private const float HeroShare = 1f / 8;

    public Template? FighterPrefab;
    public Template? HeroPrefab;
    public SceneObject? SummonRoot;
    public ParticleEffect? SummonOnceEffect;

    public override async Task AssignUniqueMecanism()
    {
        skillPool.Add(new CombinedSummonSkill(this) { Cooldown = 99, IsCoolDownLocked = true, isNoAttackSkill = true });
        await base.AssignUniqueMecanism();
        controller.AddEnemyStatusShowInfo(EnemyStatusType.Call, "");
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
    [
        Entry(DescriptionIconType.Call, FighterCall, $"每有{Em("1张稀释毒液")}，召唤{Em("1个斗士")}（{Em("1/16")}本体生命值）"),
        Entry(DescriptionIconType.Call, HeroCall, $"每有{Em("1张致命毒液")}，召唤{Em("1个勇士")}（{Em("1/8")}本体生命值）"),
    ];

    private async Task Raise(string call, Template? soldier, int count, float share)
    {
        // With nothing to raise there is no banner either, so a bottle without deadly venom shows
        // only the fighters' call.
        if (count == 0 || SummonRoot == null)
            return;
        // Banner and effect run side by side, and the first soldier appears only when both are
        // done.
        await Task.WhenAll(Announce(call), PlaySummonEffect(SummonRoot.Position));
        var places = new SummonPlaces(SummonRoot, slots: null, SummonSlotOccupyDistance);
        // The place is asked for again on each pass with the children of that moment. The effect
        // is null because it has been played once for the whole group.
        for (int raised = 0; raised < count; raised++)
            Summon(soldier, SummonRoot, places.GetNextSummonPosition(Children), Stats.maxHealthPoint * share, effect: null);
    }

    private async Task PlaySummonEffect(Vector3 ground)
    {
        await Watch(SummonOnceEffect);
        VFXHelper.PlayInstanceAtPosition(SummonOnceEffect, ground);
    }

    private sealed class CombinedSummonSkill(ElitEnemy820022 general) : EnemySkill(FighterCall)
    {
        public override async Task NoneAttackSkillEffect(EnemyUniqueScriptBase enemy)
        {
            // Both are counted before the first hand is drawn.
            int fighters = Venom.InPiles(Venom.DilutedOid).Count;
            int heroes = Venom.InPiles(Venom.DeadlyOid).Count;
            await general.Raise(FighterCall, general.FighterPrefab, fighters, FighterShare);
            await general.Raise(HeroCall, general.HeroPrefab, heroes, HeroShare);
        }
    }
}
