namespace Game;

/// <summary>The power that a follower lends the last guardian unless it has been beaten in this run.</summary>
/// <param name="Key">Stands among the run's tags once the follower is beaten.</param>
/// <param name="Brief">The power in few enough words for a button.</param>
public sealed record FollowerLink(int Oid, string Key, string Name, string Description, string Brief)
{
    public static readonly FollowerLink GiantHealth = new(820025, "GiantHealth", "巨大生命", "生命翻倍", "生命翻倍");
    public static readonly FollowerLink GodCurse = new(820026, "Godcurse", "神明诅咒", "玩家攻击力-100，首次攻击倍率×0.8", "玩家攻-100");
    public static readonly FollowerLink GodHeal = new(820027, "GodHeal", "神明恢复", "时常恢复20%生命值", "时常恢复20%生命值");
    public static readonly FollowerLink GodBoom = new(820028, "Godboom", "神明轰击", "攻击所有槽位", "攻击所有槽位");
    public static readonly FollowerLink Phantom = new(820029, "Phantom", "幻象", "2/3概率隐藏刻印，塞入炸弹", "隐藏刻印 + 炸弹");
    public static readonly FollowerLink GodSummon = new(820030, "Godsummon", "神灵召唤", "召唤飞马", "召唤飞马");

    /// <summary>In the order in which they are applied: the horses get their share of the doubled health.</summary>
    public static IReadOnlyList<FollowerLink> All { get; } = [GiantHealth, GodCurse, GodHeal, GodBoom, Phantom, GodSummon];

    public bool IsSevered => GameInfoManager.Instance.GameExtraTags.ContainsKey(Key);

    public void Sever() => GameInfoManager.Instance.GameExtraTags.TryAdd(Key, this == GiantHealth ? "50%" : "");
}
