/*
 * Works out the warnings for an option before it is chosen. CaveatsOf gathers the option's
 * operations and those of its branches, asks CaveatOf and TellStandIn about each, and puts the
 * full-bag line first. CaveatOf reads the run as it stands at the call, so the answer goes stale
 * once the run changes.
 */
namespace Game;

// What an option promises and the player or the run can't take or give. The card says it before the option is paid.
public sealed partial class EventRoomService
{
    private static readonly string NothingLeft = $"已没有这样的祝福可给，改得{SmallConsolation}水晶";

    /// <summary>
    /// GrantDelayedRewardAsync asks this too, so the warning and the payment agree.
    /// </summary>
    private static bool IsInLastLand =>
        (int)GetCurrentZone() >= RoomConfigLoader.GetZoneFromRoomIndex(GameInfoManager.FinalRoomIndex);

    /// <summary>What comes otherwise than the option says, though it can be chosen.</summary>
    public static IReadOnlyList<string> CaveatsOf(EventOptionDefinition option)
    {
        // The option's own list and each branch are measured separately: one list that needs more
        // slots than are free is enough for the warning.
        List<List<EventOpData>> outcomes = [option.ops, .. option.ops.SelectMany(op => op.branches).Select(branch => branch.ops)];
        string? bag = outcomes.TrueForAll(HasSlotsFor) ? null : BagIsFull;
        return [.. AllOpsOf(option).SelectMany(op => (string?[])[TellStandIn(op), CaveatOf(op)]).Prepend(bag).OfType<string>().Distinct()];
    }

    /// <summary>
    /// The first matching arm wins, so the case where nothing can be given must stand before the
    /// one where just the promised rarity is gone. With room for one blessing and Times at 2,
    /// BuffGrantRandom warns, since 1 &lt; 2.
    /// </summary>
    private static string? CaveatOf(EventOpData op) => op.op switch
    {
        EventOps.BuffPick or EventOps.PrayerGrant when !CanAnyGive(op) => NothingLeft,
        EventOps.BuffPick when IsPromisedRarityGone(op) => $"{NameOf(ParseRarity(op.rarity))}祝福已给完，改挑品质低一些的",
        EventOps.GrantItem when !SelectsColorMost(op) => FindItem(op.oid)?.onUseEffect is ChoiceSigil sigil && !IsInRun(sigil.God)
            ? $"这一局没有{RunningPanelCtrl.GetBuffTypeName(sigil.God)}，符印只能卖掉" : null,
        EventOps.BuffGrantRandom when Run.MaxGraceBuffNum - OwnedGraceBuffs().Count < op.Times =>
            $"祝福栏放不下时，改得{ConsolationFor(op)}水晶",
        EventOps.BuffGrantRandom when AbleFamilies(op).Count == 0 => NothingLeft,
        EventOps.BuffTag when TagsToGive(op).Count == 0 => $"没有可附加标签的祝福，改得{Consolation}水晶",
        EventOps.BuffRerollOwned when OwnedGraceBuffs().Count == 0 => $"没有可重铸的祝福，改得{SmallConsolation}水晶",
        EventOps.BuffRerollOwned when !IsEpicLeft => $"史诗祝福已给完，换不了时改得{SmallConsolation}水晶",
        EventOps.MarkAdjust when !Run.RunMarkEntities.Exists(MarkModificationPolicy.CanModify) =>
            $"没有可整备的刻印，改得{SmallConsolation}水晶",
        EventOps.MarkFloor when LowMarks(FloorOf(op)).Count == 0 => $"没有低于{FloorOf(op)}的刻印",
        EventOps.DelayedReward when IsInLastLand => "已是最后一区，水晶立即返还",
        _ => null,
    };

    private static string NameOf(RogueBuffRarity rarity) => HouseWords.All.itemRarities[Enum.Parse<ItemRarityEnum>($"{rarity}")];
}
