/*
 * Two skills with a cooldown of 2 share the turns: a strike on two slots, and an explosion that
 * does not attack. The explosion picks one venom at random from the player's piles and passes it
 * to Detonate, which hurts the player and strengthens the enemy. With no venom found, Backfire
 * costs the enemy a tenth instead.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>手滑毒师: on odd turns it strikes two slots and sets off a venom in the player's bottle. Finding none, it burns itself.</summary>
public sealed class ElitEnemy820024 : EnemyUniqueScriptBase
{
    private const string Title = "毒液爆炸";
    private const float BacklashShare = 0.1f;
    private const float GrowthShare = 0.1f;

    public ParticleEffect? PoisonOnceEffect;
    public ParticleEffect? PowerUpOnceEffect;
    public ParticleEffect? BacklashOnceEffect;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new VenomExplosionSkill(this) { Cooldown = 2, isNoAttackSkill = true });
        skillPool.Add(new SlotStrike("毒液攻击", $"攻击{Em("2个随机槽位")}", slots: 2)
        {
            Cooldown = 2,
            BeforeAiming = () => Announce("毒液攻击", seconds: 1),
        });
        return base.AssignUniqueMecanism();
    }

    public override List<EnemyDescription> GetConditionalDescriptions() =>
        [Entry(DescriptionIconType.SelfBoom, Title, $"引爆玩家容器中随机毒液造成真伤。成功时攻击力{Em("+10%")}")];

    /// <summary>
    /// The last arm serves the harmless venom, the only other kind the explosion picks from. A mark
    /// without its itemMarkSO would throw here.
    /// </summary>
    private static (string Name, int Damage) BlastOf(MarkEntity venom) => venom.itemMarkSO!.oId switch
    {
        Venom.DeadlyOid => ("致命毒液", 30),
        Venom.DilutedOid => ("稀释毒液", 20),
        _ => ("无毒毒液", 10),
    };

    private async Task Detonate(MarkEntity venom)
    {
        (string name, int damage) = BlastOf(venom);
        // The venom must be gone before it hurts: if the removal fails, there is no damage and no
        // growth.
        if (!await Venom.Remove(venom))
        {
            Log.Warning($"[ElitEnemy820024] Failed to explode venom mark UID={venom.uid}.");
            return;
        }
        BattleViews.OnScreen(screen => VFXHelper.PlayInstanceAtPosition(BacklashOnceEffect, screen.GetDrawBottleWorldPos()));
        if (LivingPlayer is { } player)
            await player.ModifyHealthPoints(-damage);
        // Asked again because the blast may have killed the player; then the banner and the growth
        // are left out.
        if (LivingPlayer == null)
            return;
        await Tell($"{name}爆炸！-{damage}HP");
        // Grows by a tenth but by at least 1: an attack of 50 becomes 55, and one of 4 becomes 5.
        Stats.attackPower += MathF.Max(GrowthShare * Stats.attackPower, 1);
        await Watch(PowerUpOnceEffect);
        await Tell("攻击力强化");
    }

    private async Task Backfire()
    {
        VFXHelper.PlayInstanceAtPosition(BacklashOnceEffect, controller.Object.Position);
        await Announce("毒液反噬！");
        SufferBacklash(BacklashShare);
    }

    private sealed class VenomExplosionSkill(ElitEnemy820024 owner) : EnemySkill(Title)
    {
        public override async Task NoneAttackSkillEffect(EnemyUniqueScriptBase enemy)
        {
            VFXHelper.Play(owner.PoisonOnceEffect);
            await enemy.Announce(Title);
            List<MarkEntity> venoms = Venom.InPiles(Venom.HarmlessOid, Venom.DilutedOid, Venom.DeadlyOid);
            // Pick is reached only with at least one venom in the list.
            await (venoms.Count > 0 ? owner.Detonate(Chance.Rules.Pick(venoms)) : owner.Backfire());
        }
    }
}
