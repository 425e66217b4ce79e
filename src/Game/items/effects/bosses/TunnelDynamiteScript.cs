/*
 * Looks the boss up in the scene on each access and leaves the explosion itself to that boss.
 */
namespace Game;

/// <summary>开山药包: blows up the spiders' tunnel.</summary>
public sealed class TunnelDynamiteScript : GuardianWeapon
{
    public override string RefusalText => "没有可炸毁的坑道！";

    private static BossEnemy830006? SpiderMother => App.Current.Scenes.Find<BossEnemy830006>();

    public override bool CanUse() => SpiderMother is { CanBeBlasted: true };

    public override async Task DoEffectAsync(ItemUseContext context)
    {
        // The boss can be absent here, since CanUse is asked only before a use from the bag.
        if (SpiderMother is not { } boss)
        {
            UiPresentTool.showSystemToast(RefusalText).Forget();
            Log.Info("[TunnelDynamiteScript] 未找到 Boss 830006");
            return;
        }
        await boss.OnDynamiteUsed();
        Log.Info("[TunnelDynamiteScript] 触发了 Boss 830006 的坑道爆炸");
    }
}
