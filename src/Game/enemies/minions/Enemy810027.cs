/*
 * Offers a fruit on one slot whenever SweatWood is prepared. PickFruit is the callback of that
 * offer: it charges the player the value of the mark in health and then raises their attack. On
 * death the enemy withdraws the fruit from the spawner's forced drops.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>小气果木: every third turn a fruit hangs on a slot. A mark there costs its value in health and gives a tenth more attack.</summary>
public sealed class Enemy810027 : EnemyUniqueScriptBase
{
    private const string WoodFruitItemName = "220002 WoodFruit";
    private const float AttackShare = 0.1f;
    private const float ShortSeconds = 0.8f;

    public ParticleEffect? fruitSpawnVFX;
    public ParticleEffect? fruitPickVFX;

    public override Task AssignUniqueMecanism()
    {
        skillPool.Add(new SweatWood(this) { Cooldown = 3 });
        return base.AssignUniqueMecanism();
    }

    protected override Task DeathRattle()
    {
        if (GameGenerateManager.InstanceOrNull is { } spawner)
            spawner.RemoveNextMustDropChoicePrefab(WoodFruitItemName);
        return Task.CompletedTask;
    }

    private async Task PickFruit(int slot)
    {
        // Without a mark in the slot there is neither price nor reward.
        if (WeaponManager.Instance.GetSlotUIController(slot) is not { } view || view.GetEquippedMistNumber() == null)
            return;
        VFXHelper.Play(fruitPickVFX);
        float price = view.GetSettlementValue();
        // The price is paid before the reward. If the player's status is gone afterwards, nothing
        // is gained.
        await PlayerController.Instance.OnReceiveDamage(price);
        if (PlayerStatusController.InstanceOrNull is not { } player)
            return;
        // The tenth is of the present attack, so picks build on each other: 20 gains 2, and the
        // next pick reckons from the raised value.
        player.ModifyAttackPower(AttackShare * player.attackPower);
        // Detached, so the speech runs alongside the message about the attack.
        StartDetached(() => Say("甜美果实！", ShortSeconds, wait: 0));
        await Tell("+10%攻击", ShortSeconds);
        Log.Info($"[Enemy810027] 果实生效：扣除 {price} 血量，+10% 攻击力！");
    }

    private sealed class SweatWood(Enemy810027 tree)
        : EnemySkill("果木召唤", $"在{Em("1个区域")}生成果木；若玩家在该区域放置刻印，扣除刻印数值的生命值，并使攻击力{Em("+10%")}")
    {
        public override async Task OnPrepare(EnemyUniqueScriptBase enemy)
        {
            await enemy.Say("我的果实!");
            // The ordinary preparation still runs, so the fruit comes on top of the usual attack.
            await base.OnPrepare(enemy);
            // Drawn once, so the effect and the offer fall on the same slot.
            int slot = SlotPlacement.One();
            SlotPlacement.PlayOn(slot, tree.fruitSpawnVFX);
            SlotPlacement.Offer(slot, CreateSkillDebuff(Sprites.Get("fruit_call_icon"), tree.PickFruit));
        }
    }
}
