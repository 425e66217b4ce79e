/*
 * Losses gather in one list, filled by Tell and, when the preferences were lost, from its first
 * value on. OnStep waits until the player is free, then puts the whole list into a single error
 * panel and empties it.
 */
namespace Game;

/// <summary>Tells the player what damaged files have cost them, between sign-in and the next run.</summary>
public sealed class DamageNotice : Component
{
    public const string RunLost = "上次探险的足迹认不出来了，只能重新出发。";
    public const string RunMended = "上次探险的足迹糊了几处，照着还认得出的补好了。";
    public const string TownOutOfDate = "镇上的账本缺了最后几笔，其余都还在。";
    public const string TownLost = "镇上的账本认不出来了，只能从头写起。";
    public const string SettingsLost = "设置换回了最初的样子。";

    private const string Opening = "瓶里进了潮气，有些记录损坏了。";

    private static readonly GameLocal<List<string>> untold = new(() => Preferences.WereLost ? [SettingsLost] : []);

    /// <summary>
    /// A missing transition manager counts as no transition. An open panel holds the notice back,
    /// so it does not cover another one.
    /// </summary>
    private static bool IsPlayerFree =>
        GamePlayInfo.CurrentOrNull is not null && GameManager.InstanceOrNull == null && !World.IsBlocked
        && UITransitionManager.InstanceOrNull is not { IsTransitioning: true } && GlobalUIManager.Instance is { HasScreen: true, panelDic.Count: 0 };

    public static void Tell(string loss)
    {
        // The same loss told twice before the panel opens gives one line.
        if (!untold.Value.Contains(loss))
            untold.Value.Add(loss);
    }

    protected override void OnStep()
    {
        if (untold.Value.Count == 0 || !IsPlayerFree)
            return;
        UiPresentTool.showError(string.Join('\n', [Opening, .. untold.Value]), "SAVE_DAMAGED");
        untold.Value.Clear();
    }
}
