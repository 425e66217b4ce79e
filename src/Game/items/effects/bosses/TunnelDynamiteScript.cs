namespace Game;

/// <summary>开山药包: blows up the spiders' tunnel, and is wasted where there is none.</summary>
public sealed class TunnelDynamiteScript : OperationScript
{
    public override async Task DoEffectAsync(ItemUseContext context)
    {
        if (App.Current.Scenes.Find<BossEnemy830006>() is not { } boss)
        {
            UiPresentTool.showSystemToast("没有可炸毁的坑道！").Forget();
            Log.Info("[TunnelDynamiteScript] 未找到 Boss 830006");
            return;
        }
        await boss.OnDynamiteUsed();
        Log.Info("[TunnelDynamiteScript] 触发了 Boss 830006 的坑道爆炸");
    }
}
