/*
 * Runs random operations and keeps the orb that an option announces in step with what it grants.
 * EnsureOptionPreviewItems rolls an orb per announcing option and stores it in the record, and
 * GetOptionEffectText puts its name into the text. When the operation runs, RunRandomOpAsync takes
 * the branch that holds this orb, and rolls one only if no orb binds it. The branch is saved
 * before its steps run, so that a resumed event goes on in the same one.
 */
namespace Game;

// Random operations, and the colour orbs that options announce before they are chosen.
public sealed partial class EventRoomService
{
    private const string ItemSelectorColorMost = "COLOR_MOST";
    private const string ZoneThresholdToken = "{zoneThreshold}";
    /// <summary>
    /// Looked for word by word in the effect texts, so a text that puts it differently does not get
    /// the name of the god.
    /// </summary>
    private const string MostHeldGod = "你最常供奉的神";
    private const string ColorOrbNameToken = "{colorOrbName}";
    private const string ColorOrbOidToken = "{colorOrbOid}";

    /// <summary>
    /// The one list of what counts as an orb; both the choice by colour and the check of an oid go
    /// by it.
    /// </summary>
    private static readonly IReadOnlyList<(ColorType Color, int Oid)> ColorOrbs =
        [(ColorType.Blue, 230009), (ColorType.Yellow, 230010), (ColorType.Red, 230011)];

    public static bool IsColorConversionOrb(int oid) => ColorOrbs.Any(orb => orb.Oid == oid);

    public static string GetOptionEffectText(EventOptionDefinition option)
    {
        string text = option.effectText ?? "";
        // The first such operation supplies the number for the whole text.
        if (OpsOf(option, EventOps.MarkFloor).FirstOrDefault() is { } floor)
            text = text.Replace(ZoneThresholdToken, $"{FloorOf(floor)}");
        // Without any blessing there is no such god, and the phrase stays as it is.
        if (GetWantedFamily(FamilyMostHeld) is { } god)
            text = text.Replace(MostHeldGod, $"{MostHeldGod}（{RunningPanelCtrl.GetBuffTypeName(god)}）");
        text = WithMaximumInPoints(text, option);
        // An orb that the option can no longer grant counts as none. The tokens are then replaced
        // by the general name and 0, so that neither is shown to the player.
        int? orb = GetStoredOptionPreviewItemOid(CurrentRecord, option);
        string? name = orb is { } oid ? FindItem(oid)?.ObjectName : null;
        return text.Replace(ColorOrbNameToken, string.IsNullOrEmpty(name) ? "转色球" : name).Replace(ColorOrbOidToken, $"{orb ?? 0}");
    }

    /// <summary>Says beside each share of the health maximum how many points it is now.</summary>
    private static string WithMaximumInPoints(string text, EventOptionDefinition option)
    {
        // Runs along with the operations, so that a later share is reckoned from the maximum that
        // the earlier ones leave.
        float maximum = Player.maxHealthPoints;
        foreach (EventOpData op in option.ops)
        {
            // The branches exclude each other, so each change in them is reckoned from the maximum
            // before the operation, not from one another.
            float before = maximum;
            // The operation itself comes first, then the steps of its branches, whose shares may
            // stand in the text too.
            foreach (EventOpData change in op.branches.SelectMany(branch => branch.ops).Prepend(op))
            {
                if (change.op is not (EventOps.MaxHpPct or EventOps.CurrentMaxHpPct))
                    continue;
                // One kind takes its share of the basic maximum, the other of the maximum at this
                // point. With 80 at this point, -25 percent of the latter is -20 before
                // ForeseeMaxHealthChange has its say.
                float whole = change.op == EventOps.MaxHpPct ? Player.maxHealthPointsBasic : before;
                float points = Player.ForeseeMaxHealthChange(whole * change.amount / 100);
                string share = $"生命上限{change.amount:+0;-0}%";
                // Replace reaches every place with this share at once. The check keeps a second
                // operation with the same share from adding another bracket.
                if (!text.Contains($"{share}（"))
                    text = text.Replace(share, $"{share}（{points:+0;-0}）");
                // Only the operation itself is sure to happen. What a branch would change is shown
                // but not carried on.
                if (change == op)
                    maximum += points;
            }
        }
        return text;
    }

    /// <summary>Gives every option that announces an orb one, which it keeps for as long as it can grant it.</summary>
    /// <returns>Whether the record has changed.</returns>
    private static bool EnsureOptionPreviewItems(EventRoomRuntimeData record, EventDefinition definition)
    {
        List<EventOptionDefinition> announcing =
            definition.options.FindAll(option => option.effectText?.Contains(ColorOrbNameToken) ?? false);
        // Leaves the stored lists untouched, as there is nothing to compare.
        if (announcing.Count == 0)
            return false;

        List<string> ids = [];
        List<int> oids = [];
        foreach (EventOptionDefinition option in announcing)
        {
            // The id is what ties an orb to its option, so without one nothing can be stored.
            if (option.optionId is not { Length: > 0 } id)
            {
                Log.Warning("[EventRoomService] Color-orb preview option is missing optionId.");
            }
            else if ((GetStoredOptionPreviewItemOid(record, option) ?? RollOptionPreviewItemOid(option)) is { } oid)
            {
                // Both lists grow together, as they are read back in pairs.
                ids.Add(id);
                oids.Add(oid);
            }
            else
            {
                Log.Warning($"[EventRoomService] Option '{id}' requests a color-orb preview but has no previewable GRANT_ITEM op.");
            }
        }
        // Compared before the lists are replaced. A record that had no lists yet counts as
        // changed, even if the new ones are empty.
        bool isSame = record is { optionPreviewIds: { } oldIds, optionPreviewItemOids: { } oldOids }
            && oldIds.SequenceEqual(ids) && oldOids.SequenceEqual(oids);
        record.optionPreviewIds = ids;
        record.optionPreviewItemOids = oids;
        return !isSame;
    }

    private static bool SelectsColorMost(EventOpData op) =>
        ItemSelectorColorMost.Equals(op.itemSelector, StringComparison.OrdinalIgnoreCase);

    /// <summary>The orb of the colour that most marks have; any of them in a tie.</summary>
    private static int ResolveColorMostItemOid() => Chance.Rules.Pick(
        [.. ColorOrbs.GroupBy(orb => Run.RunMarkEntities.Count(mark => mark.colorType == orb.Color)).MaxBy(tied => tied.Key)!]).Oid;

    /// <summary>
    /// The first orb that the branch grants by its oid, or null. A grant by colour does not count
    /// here.
    /// </summary>
    private static int? GetExplicitColorOrbOid(EventBranchData branch) =>
        branch.ops.Find(op => op.op == EventOps.GrantItem && IsColorConversionOrb(op.oid))?.oid;

    /// <summary>The first operation that is sure to give an orb: a grant, or a random one with an orb in every branch.</summary>
    private static EventOpData? GetPreviewSource(EventOptionDefinition? option) => option?.ops.Find(op => op.op switch
    {
        EventOps.Random => op.branches.Count > 0 && op.branches.TrueForAll(branch => GetExplicitColorOrbOid(branch) is not null),
        EventOps.GrantItem => SelectsColorMost(op) || IsColorConversionOrb(op.oid),
        _ => false,
    });

    /// <summary>
    /// A random operation rolls a branch by weight and announces its orb. A grant by colour goes by
    /// the marks: with 5 blue, 5 red and 2 yellow ones it picks between blue and red. Any other
    /// grant gives its fixed orb.
    /// </summary>
    private static int? RollOptionPreviewItemOid(EventOptionDefinition option) => GetPreviewSource(option) switch
    {
        null => null,
        { op: EventOps.Random, branches: var branches } => GetExplicitColorOrbOid(branches[RollBranchIndex(branches)]),
        var grant => SelectsColorMost(grant) ? ResolveColorMostItemOid() : grant.oid,
    };

    /// <summary>
    /// Checks a stored orb against the definition as it is now. For a grant by colour any orb will
    /// do, so the announced one stays when the marks change later.
    /// </summary>
    private static bool IsOptionPreviewItemValid(EventOptionDefinition option, int oid) => GetPreviewSource(option) switch
    {
        null => false,
        { op: EventOps.Random } random => FindBranchIndexForPreviewItem(random, oid) is not null,
        var grant => SelectsColorMost(grant) ? IsColorConversionOrb(oid) : grant.oid == oid,
    };

    private static int? GetStoredOptionPreviewItemOid(EventRoomRuntimeData? record, EventOptionDefinition? option)
    {
        // Missing lists count as empty, and Zip stops at the shorter one, so an id without an orb
        // is passed over.
        foreach ((string id, int oid) in (record?.optionPreviewIds ?? []).Zip(record?.optionPreviewItemOids ?? []))
        {
            if (option is { optionId.Length: > 0 } && id == option.optionId && IsOptionPreviewItemValid(option, oid))
                return oid;
        }
        return null;
    }

    /// <summary>
    /// If several branches grant the same orb, the first of them is taken.
    /// </summary>
    private static int? FindBranchIndexForPreviewItem(EventOpData random, int? oid) =>
        oid is not null && random.branches.FindIndex(branch => GetExplicitColorOrbOid(branch) == oid) is >= 0 and var index ? index : null;

    /// <summary>The branch of the orb that the chosen option has announced, if this operation is the one to give it.</summary>
    private static int? GetLockedPreviewBranchIndex(EventRoomRuntimeData record, EventOpData random)
    {
        EventOptionDefinition? option = GetChosenOption(record);
        // An option may hold several random operations; only the one that the announcement came
        // from is bound by it.
        return GetPreviewSource(option) == random
            ? FindBranchIndexForPreviewItem(random, GetStoredOptionPreviewItemOid(record, option)) : null;
    }

    /// <summary>The branch of a finished operation is not saved: only an orb gives it away.</summary>
    private static int? GetPersistedRandomBranchIndex(EventRoomRuntimeData record, int opIndex, EventOpData random) =>
        SubResultKeysOf(opIndex, random).Select(key => FindBranchIndexForPreviewItem(random, record.GetRecordedGrantItemOid(key)))
            .FirstOrDefault(index => index is not null) ?? GetLockedPreviewBranchIndex(record, random);

    /// <summary>
    /// Enough keys for the longest branch: with branches of 1 and 3 steps there are three, starting
    /// at step 0. Without branches there are none.
    /// </summary>
    private static IEnumerable<int> SubResultKeysOf(int opIndex, EventOpData random) =>
        Enumerable.Range(SubResultKey(opIndex, 0), random.branches.Select(branch => branch.ops.Count).DefaultIfEmpty().Max());

    private static int RollBranchIndex(List<EventBranchData> branches) =>
        EventConfigLoader.RollIndex(branches.ConvertAll(branch => branch.weight));

    private static void FinishRandomOp(EventRoomRuntimeData record)
    {
        // The branch has to be left first. While randomBranch is set, Advance would move the step
        // inside the branch and the event would not get past this operation.
        record.LeaveBranch();
        record.Advance();
        SaveProgress();
    }

    /// <summary>One step of the operation. Its branch is saved before anything in it runs.</summary>
    private async Task RunRandomOpAsync(EventRoomRuntimeData record, EventOpData op)
    {
        // There is nothing to roll or to index, so the operation counts as finished.
        if (op.branches.Count == 0)
        {
            Log.Warning("[EventRoomService] RANDOM op without branches; skipped.");
            FinishRandomOp(record);
            return;
        }
        // Negative only at the first step. When the event is resumed the saved branch stands, so
        // there is no second roll and nextSubOpIndex keeps its place.
        if (record.randomBranch < 0)
        {
            record.randomBranch = GetLockedPreviewBranchIndex(record, op) ?? RollBranchIndex(op.branches);
            record.nextSubOpIndex = 0;
            SaveProgress();
        }

        // Keeps a saved branch within the definition: branch 4 of an operation that has three
        // becomes 2, the last.
        int branch = _randomBranchTaken[record.nextOpIndex] = Math.Min(record.randomBranch, op.branches.Count - 1);
        switch (op.branches[branch].ops.ElementAtOrDefault(record.nextSubOpIndex))
        {
            // No step is left, which also holds at once for a branch without operations.
            case null:
                FinishRandomOp(record);
                break;
            // The record has room for one branch and one step pointer, so a random operation
            // inside a branch could not keep its own place. Advance moves on within the branch
            // here.
            case { op: EventOps.Random or EventOps.MarkAdjust } unsupported:
                Log.Warning($"[EventRoomService] Op '{unsupported.op}' is not supported inside RANDOM branches; skipped.");
                record.Advance();
                break;
            case var next:
                await RunStepAsync(record, next);
                break;
        }
    }
}
