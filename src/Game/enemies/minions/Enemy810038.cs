/*
 * Draws a shop item on death and drops it, or tells the player that there is none.
 */
using static Game.EnemyWords;

namespace Game;

/// <summary>莲蓬精: leaves one of the items that shops sell, as rare as it would be there.</summary>
public sealed class Enemy810038() : DeathRattleEnemy("亡语：掉落种子", $"死亡后掉落{Em("随机道具")}", $"{AfterDeath}掉落{Em("随机道具")}")
{
    public ParticleEffect? deathRattleTriggerVFX;
    public ParticleEffect? itemDropVFX;

    protected override async Task DeathRattle()
    {
        ItemSO? seed = DrawItem();
        await Watch(deathRattleTriggerVFX);
        if (seed is null)
        {
            await TellLines(Title, "没有可掉落道具");
        }
        else
        {
            await Tell(Title);
            VFXHelper.Play(itemDropVFX);
            await EnemyDrops.Item(this, seed.oId);
        }
        await Say("种子结果了", seconds: 1.5f);
    }

    /// <summary>
    /// Gives null when the rarity weights add up to zero or less, or when no shop manager exists.
    /// The weights are checked first, so the shop is asked only when something can be drawn.
    /// </summary>
    private static ItemSO? DrawItem() =>
        GamePlayInfo.Current.CurrentGameData.ItemRarityBasicProbability.Values.Sum() > 0 && DungeonShopManager.InstanceOrNull is { } shop
            ? shop.GetRandomNormalShopItem()
            : null;
}
