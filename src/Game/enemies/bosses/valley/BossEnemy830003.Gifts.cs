using static Game.EnemyWords;

namespace Game;

// Cold lava and hot ice, from its own gifts or from the bag: each heals the player, and enough of them change the swarm.
public sealed partial class BossEnemy830003
{
    private const int TurnsBetweenGifts = 2;
    private const int ColdLavaGifts = 4;
    private const int HotIceGifts = 2;
    private const float GiftHealShare = 0.15f;

    /// <summary>Each wound blows up all worms.</summary>
    private bool IsSplitSwarmActive => coldLavaUseCount >= ColdLavaGifts;

    /// <summary>The king no longer charges with its worms.</summary>
    private bool IsCowardKingActive => hotIceUseCount >= HotIceGifts;

    public int LossesLeftTo(string action)
    {
        int gifts = action == ColdLavaItemName ? ColdLavaGifts - coldLavaUseCount : HotIceGifts - hotIceUseCount;
        // Who is hurt is always healed.
        return Math.Max(gifts, LivingPlayer is { } player && player.healthPoints < player.maxHealthPoints ? 1 : 0);
    }

    private void AcceptItems()
    {
        SpecialAction += HandleSpecialItemAction;
        GameGenerateManager spawner = GameGenerateManager.Instance;
        foreach (string item in new[] { ColdLavaItemName, HotIceItemName })
        {
            spawner.AddSpecialChoicePrefab(item);
            WhenGone(() => spawner.RemoveSpecialChoicePrefab(item));
        }
    }

    private async Task RefreshGiftSlot()
    {
        (int number, int turnsSince) = Math.DivRem(++bossTurnCounter, TurnsBetweenGifts);
        if (turnsSince != 0 || number > ColdLavaGifts + HotIceGifts || !IsAlive)
            return;
        SlotOffer gift = number <= ColdLavaGifts
            ? Gift(BossEnemy830002.IceLavaMarkName, "lava_icon", ColorType.Yellow, UseColdLava)
            : Gift(BossEnemy830002.HotIceMarkName, "snow_icon", ColorType.Blue, UseHotIce);
        int slot = gift.Place();
        await Announce($"虫群随礼: {gift.Title}");
        Note($"虫群随礼: 槽位 {slot}, 需要 {gift.Asks} 色刻印");
    }

    private SlotOffer Gift(string name, string icon, ColorType asks, Func<Task> use) =>
        new(name, $"放置{NameOf(asks)}刻印后获得{name}；使用后恢复{Em("15%")}最大生命值", Sprites.Get(icon), asks, async () =>
        {
            await Tell($"获得{name}！");
            await use();
        });

    private Task HandleSpecialItemAction(string name, object[] args) =>
        name switch { ColdLavaItemName => UseColdLava(), HotIceItemName => UseHotIce(), _ => Task.CompletedTask };

    private async Task UseColdLava()
    {
        bool splits = ++coldLavaUseCount == ColdLavaGifts;
        await HealPlayer(ColdJavaEffect);
        if (!splits)
            return;
        VFXHelper.Play(SplitModeOnceEffect);
        await Announce("分裂的虫群");
        if (Worms.Count == 0)
        {
            Note("分裂虫群激活，但场上没有蠕虫");
            return;
        }
        VFXHelper.Play(SelfDestructOnceEffect);
        await Tell("虫群分裂：全部蠕虫自爆！");
        BlowUpWorms();
    }

    private async Task UseHotIce()
    {
        bool cows = ++hotIceUseCount == HotIceGifts;
        await HealPlayer(HotIceEffect);
        if (cows)
            await Say("懦弱的虫王");
    }

    // Also one whose own marks have just cost the last hit point: until the attack is over, a heal can still save them.
    private static Task HealPlayer(ParticleEffect? effect)
    {
        VFXHelper.Play(effect);
        return PlayerStatusController.InstanceOrNull is { } player
            ? player.ModifyHealthPoints(player.maxHealthPoints * GiftHealShare)
            : Task.CompletedTask;
    }
}
