/*
 * Carries out the operations that grant, reroll or tag blessings by chance, and the one that
 * grants a prayer. Each method returns the line that tells the player what has happened, and goes
 * through PayAsync when there is nothing to give. Draws of a blessing go through Flow, picks from
 * a list through Chance.Rules, and RogueManager adds and removes. What an operation needs is
 * looked for before anything owned is touched, so that a failed draw costs the player nothing.
 */
using static BuffSystem.BuffLogicType;

namespace Game;

// The operations that change blessings unasked. Where there is nothing to give, each pays crystals.
public sealed partial class EventRoomService
{
    /// <summary>
    /// Paid when there is no room for a random blessing whose rarity is unset or below Rare, and
    /// when no blessing can take a tag.
    /// </summary>
    private const int Consolation = 50;
    /// <summary>
    /// Paid for want of room when the operation asks for Rare or better.
    /// </summary>
    private const int RareConsolation = 100;

    /// <summary>The tags from which a random one is drawn.</summary>
    private static readonly IReadOnlyList<(string Name, string Shown)> Tags =
        [(nameof(GreatPower), "强力"), (nameof(Golden), "黄金"), (nameof(VoidEnergy), "虚空能量"), (nameof(FlowFlush), "充盈")];

    /// <summary>
    /// A missing or unknown name becomes Default rather than an error.
    /// </summary>
    public static RogueBuffRarity ParseRarity(string? name) => Named<RogueBuffRarity>(name) ?? RogueBuffRarity.Default;

    /// <summary>One step up, and never legendary.</summary>
    public static RogueBuffRarity NextRerollRarity(RogueBuffRarity removed, RogueBuffRarity minimum) =>
        removed == RogueBuffRarity.Common && minimum is not (RogueBuffRarity.Epic or RogueBuffRarity.Legendary)
            ? RogueBuffRarity.Rare
            : RogueBuffRarity.Epic;

    private static async Task<string> GrantRandomBuffAsync(EventOpData op)
    {
        RogueBuffRarity rarity = ParseRarity(op.rarity);
        // Checked before the draw, so that a full hand pays by the rarity asked for and no
        // blessing is drawn in vain.
        if (OwnedGraceBuffs().Count >= Run.MaxGraceBuffNum)
            return await PayAsync("恩泽已满", ConsolationFor(op));

        RogueBuffBase? buff = DrawGrace(op, rarity);
        // The draw may be null and is passed on even so; the last arm pays for any result that is
        // neither of the two named ones.
        return await RogueManager.Instance.AddRogueBuff(buff) switch
        {
            RogueBuffAddResult.Added => $"获得恩泽祝福：{buff!.ObjectName}",
            RogueBuffAddResult.SlotFullConverted => ConvertedLine(buff!),
            _ => await PayAsync("恩泽池已空", SmallConsolation),
        };
    }

    /// <summary>For a random blessing that finds no room.</summary>
    private static int ConsolationFor(EventOpData op) =>
        ParseRarity(op.rarity) is RogueBuffRarity.Default or < RogueBuffRarity.Rare ? Consolation : RareConsolation;

    private static RogueBuffBase? DrawGrace(EventOpData op, RogueBuffRarity rarity)
    {
        // The boost belongs to the run, not to this draw. It is set for the draw alone and put
        // back in the finally block, even when the draw throws. A rarityBoost of 25 becomes 0.25.
        float boostBefore = Run.OpenBuffRarityBoost;
        Run.OpenBuffRarityBoost = op.rarityBoost / 100f;
        try
        {
            // Tries without a certain god first. If that yields nothing, one of the gods who can
            // meet the request is picked; if there is none, the result is null.
            return Flow.GetBuffObject(BuffType.DEFAULT, GraceBuff, rarity, strictRarity: op.strict)
                ?? (AbleFamilies(op) is [_, ..] families
                    ? Flow.GetBuffObject(Chance.Rules.Pick(families), GraceBuff, rarity, strictRarity: op.strict) : null);
        }
        finally
        {
            Run.OpenBuffRarityBoost = boostBefore;
        }
    }

    /// <summary>The gods who have such a blessing to give.</summary>
    private static List<BuffType> AbleFamilies(EventOpData op) =>
        GodsWho(family => Flow.HasSelectableBuffForRequest(family, GraceBuff, ParseRarity(op.rarity), strictRarity: op.strict));

    /// <summary>
    /// Asks strictly for Epic, and one god with such a blessing is enough.
    /// </summary>
    private static bool IsEpicLeft =>
        GodsWho(god => Flow.HasSelectableBuffForRequest(god, GraceBuff, RogueBuffRarity.Epic, strictRarity: true)).Count > 0;

    private static async Task<string> RerollOwnedBuffAsync(EventOpData op)
    {
        if (OwnedGraceBuffs() is not [_, ..] owned)
            return await PayAsync("没有可重铸的恩泽", SmallConsolation);
        RogueBuffBase old = Chance.Rules.Pick(owned);
        // Drawn before the old one is removed, so that an empty pool leaves the player the old
        // blessing. A Common one asks for Rare, or for Epic if the minimum is Epic or Legendary;
        // one of any other rarity asks for Epic.
        if (Flow.GetGraceInExchange(BuffType.DEFAULT, NextRerollRarity(old.buffRarity, ParseRarity(op.minRarity))) is not { } fresh)
            return await PayAsync("恩泽池已空，无法重铸", SmallConsolation);

        // Goes first so that its slot is free for the new one. If that is still not added, the
        // line says that the old one has melted and the new one was converted.
        await RogueManager.Instance.removeRogueBuff(old);
        return await RogueManager.Instance.AddRogueBuff(fresh, allowDuplicate: true, isSwap: true) == RogueBuffAddResult.Added
            ? $"「{old.ObjectName}」重铸为「{fresh.ObjectName}」"
            : $"「{old.ObjectName}」已熔毁；{ConvertedLine(fresh)}";
    }

    private static string ConvertedLine(RogueBuffBase buff) => $"恩泽已满，「{buff.ObjectName}」折算为水晶";

    private static async Task<string?> TagOwnedBuffAsync(EventOpData op)
    {
        // Leaves only tags that some blessing lacks, so the pick of a target below has at least
        // one to choose from.
        if (TagsToGive(op) is not [_, ..] names)
            return await PayAsync("无可附加标签的恩泽", Consolation);

        string drawn = Chance.Rules.Pick(names);
        if (RogueTagBasic.CreateByTypeName(drawn) is not { } tag)
        {
            Log.Warning($"[EventRoomService] Unknown buff tag '{drawn}'; skipped.");
            return null;
        }
        RogueBuffBase target = Chance.Rules.Pick(BuffsWithout(drawn));
        await target.AddTagEffect(tag);
        return FormatTagResult(target, drawn);
    }

    /// <summary>Those of the operation's tags that some blessing does not have yet.</summary>
    private static List<string> TagsToGive(EventOpData op)
    {
        // No tag or "RANDOM" in any letter case stands for all of Tags; any other value is the
        // name of a single one.
        bool isAny = string.IsNullOrEmpty(op.tag) || op.tag.Equals("RANDOM", StringComparison.OrdinalIgnoreCase);
        List<string> names = isAny ? [.. Tags.Select(known => known.Name)] : [op.tag!];
        return names.FindAll(name => BuffsWithout(name).Count > 0);
    }

    /// <summary>
    /// A tag that is not in Tags is shown by its type name: the default tuple has null as its text.
    /// </summary>
    private static string FormatTagResult(RogueBuffBase buff, string tagName) =>
        $"「{buff.ObjectName}」附加【{Tags.FirstOrDefault(known => known.Name == tagName).Shown ?? tagName}】标签";

    /// <summary>
    /// Compares the exact type name, letter case included.
    /// </summary>
    private static List<RogueBuffBase> BuffsWithout(string tagName) =>
        OwnedGraceBuffs().FindAll(buff => !buff.tags.Exists(tag => tag.GetType().Name == tagName));

    private static async Task<string> GrantPrayerAsync(EventRoomRuntimeData record, EventOpData op)
    {
        RogueBuffBase? prayer = Flow.GetBuffObject(GetStandIn(record, op) ?? ResolvePrayerBuffType(op), PrayerBuff)
            ?? Flow.GetBuffObject(BuffType.DEFAULT, PrayerBuff);
        if (await RogueManager.Instance.AddRogueBuff(prayer) == RogueBuffAddResult.Added)
            return $"祈愿祝福：{prayer!.ObjectName}（已生效）";
        Log.Warning("[EventRoomService] Prayer pool empty; converting to crystals.");
        return await PayAsync("祈愿池已空", SmallConsolation);
    }
}
