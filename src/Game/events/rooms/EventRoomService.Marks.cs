/*
 * Runs the operation that changes the effect, and sometimes the type, of marks. RunMarkAdjustAsync
 * rolls the effect, draws the candidates and saves both before it asks, then AdjustAsync opens the
 * panel or falls back to acting without it. The record's nextOpIndex must move on before the first
 * mark changes, so that a save taken from then on doesn't run the operation again. MarkAdjustment
 * carries the terms of one offer and is rebuilt from the record after a restart.
 */
namespace Game;

// The operation in which the player gives some of seven marks an effect. A restart offers the same effect and marks again.
public sealed partial class EventRoomService
{
    private const int MarkAdjustCandidateCount = 7;

    /// <summary>The effects that an operation may roll.</summary>
    private static readonly IReadOnlyDictionary<NumberEffect, string> AdjustEffectNames = new Dictionary<NumberEffect, string>
    {
        [NumberEffect.Gold] = "金色",
        [NumberEffect.Union] = "协力",
        [NumberEffect.Shard] = "碎片",
        [NumberEffect.Eternity] = "永恒",
        [NumberEffect.Crystal] = "水晶",
    };

    /// <summary>
    /// Names that don't parse or are missing from AdjustEffectNames are skipped with a warning. A
    /// name listed twice is added twice, so it takes two places in the list that is picked from.
    /// </summary>
    public static NumberEffect RollAdjustEffect(EventOpData op)
    {
        List<NumberEffect> valid = [];
        foreach (string name in op.effects)
        {
            if (Named<NumberEffect>(name) is { } effect && AdjustEffectNames.ContainsKey(effect))
                valid.Add(effect);
            else
                Log.Warning($"[EventRoomService] Invalid mark adjust effect '{name}'; ignored.");
        }
        if (valid.Count > 0)
            return Chance.Rules.Pick(valid);
        // Reached with an empty list or one of bad names only; the operation still gets a usable
        // effect.
        Log.Warning("[EventRoomService] MARK_ADJUST without valid effects; defaulting to Gold.");
        return NumberEffect.Gold;
    }

    private static string AdjustTypeName(NumberType type) => type switch
    {
        NumberType.Electro => "电磁",
        NumberType.Burn => "燃烧",
        NumberType.Heal => "恢复",
        NumberType.Lucky => "幸运",
        NumberType.Blackened => "黑化",
        NumberType.Iron => "钢铁",
        NumberType.Boom => "爆炸",
        _ => $"{type}",
    };

    /// <summary>
    /// Asks for as many marks as the run has and only then filters and cuts to seven. Asking for
    /// seven at once could leave fewer after the filter although more would qualify.
    /// </summary>
    private static List<MarkEntity> DrawAdjustCandidates() =>
        [.. Flow.GetToDeleteMarkEntities(Run.RunMarkEntities.Count).Where(MarkModificationPolicy.CanModify).Take(MarkAdjustCandidateCount)];

    /// <summary>
    /// Called both before the change and at the end of the operation. The second call finds that
    /// the index has moved and does nothing, so no later operation is skipped.
    /// </summary>
    private static void AdvanceMarkAdjustPointer(EventRoomRuntimeData record, int opIndex)
    {
        if (record.nextOpIndex != opIndex)
            return;
        record.ForgetOpenOperation();
        record.Advance();
    }

    /// <summary>
    /// Stands in for the player's choice by taking the first candidates in their drawn order. With
    /// a limit of 3 and 2 candidates, both are changed and the line says 2.
    /// </summary>
    private static async Task<string> AdjustUnaskedAsync(MarkAdjustment adjustment)
    {
        Log.Warning("[EventRoomService] Change-mark-effect panel unavailable; applying to random marks.");
        List<MarkEntity> chosen = [.. adjustment.Candidates.Take(adjustment.Limit)];
        foreach (MarkEntity mark in chosen)
        {
            await Flow.ChangeMarkEntity(mark.uid, adjustment.Change);
        }
        return adjustment.ResultLine(chosen.Count);
    }

    private async Task RunMarkAdjustAsync(EventRoomRuntimeData record, EventOpData op)
    {
        int opIndex = record.nextOpIndex;
        // A negative value means that nothing has been rolled yet. After a restart the saved
        // effect is 0 or more, so the roll and the draw are skipped.
        if (record.pendingAdjustEffect < 0)
        {
            record.pendingAdjustEffect = (int)RollAdjustEffect(op);
            record.adjustCandidateUids = DrawAdjustCandidates().ConvertAll(mark => mark.uid);
            SaveProgress();
        }

        MarkAdjustment adjustment = MarkAdjustment.Of(record, op);
        // The empty list is stored before the work starts. If the work is cut short, the result
        // screen finds no line under this key and goes by whether the operation settled.
        List<string> lines = _opResultLines[MainResultKey(opIndex)] = [];
        string line;
        // Every changed mark would save by itself, and a restart after the first would lose the others.
        using (GameSaveData.SuppressAutoCheckpoints())
            line = await AdjustAsync(adjustment, beforeChange: () => AdvanceMarkAdjustPointer(record, opIndex));
        // The event may have gone away while the panel was open. The record is then left alone: no
        // line, no step forward and no save.
        if (IsContextGone(record))
        {
            Log.Warning("[EventRoomService] MARK_ADJUST cancelled; aborting op tail without advancing or saving.");
            return;
        }
        lines.Add(line);
        // Covers the ways out in which nothing was changed, such as a panel closed without a
        // choice, where beforeChange may not have run.
        AdvanceMarkAdjustPointer(record, opIndex);
        SaveProgress();
    }

    private async Task<string> AdjustAsync(MarkAdjustment adjustment, Action beforeChange)
    {
        // The tests run in this order so that a view is created only when there are candidates and
        // a screen. On the fallback path there is therefore no view to destroy.
        if (adjustment.Candidates.Count == 0 || !GlobalUIManager.Instance.HasScreen
            || Templates.Create(MistNumberChangeMarkNumberEffectPanelCtrl.Address, GlobalUIManager.Instance.CanvasCamera) is not { } view)
        {
            // Must precede the change or the payment, for the same reason as on the panel's path.
            beforeChange();
            return await (adjustment.Candidates.Count > 0 ? AdjustUnaskedAsync(adjustment) : PayAsync("无可整备的刻印，折算", SmallConsolation));
        }
        try
        {
            return await AskForMarksAsync(view, adjustment, beforeChange);
        }
        finally
        {
            // It halts play while it is open, so it must go also when setting it up has failed.
            view.Destroy();
        }
    }

    private async Task<string> AskForMarksAsync(SceneObject view, MarkAdjustment adjustment, Action beforeChange)
    {
        if (view.Get<MistNumberChangeMarkNumberEffectPanelCtrl>() is not { } panel)
        {
            Log.Error("[EventRoomService] The change-mark-effect template has no MistNumberChangeMarkNumberEffectPanelCtrl.");
            return "刻印整备（不可用，已跳过）";
        }

        HidePanelContent();
        panel.SetThisPanel(adjustment.Effect, adjustment.Type);
        // The panel calls this when a choice is submitted, before applying it, so it is set before
        // InitPanel hands over the marks.
        panel.OnBeforeSubmitApply = beforeChange;
        panel.InitPanel(adjustment.Candidates, adjustment.Limit);
        if (adjustment.Type is { } type)
            panel.titleText.Text = $"选择{adjustment.Limit}个刻印：改变为【{adjustment.EffectName}】效果与【{AdjustTypeName(type)}】类型";
        // A false result and an empty selection both count as skipped.
        return await panel.CompletionTask && panel.selectedMarkEntities.Count > 0
            ? adjustment.ResultLine(panel.selectedMarkEntities.Count)
            : "刻印整备（未选择，已跳过）";
    }

    private sealed record MarkAdjustment(List<MarkEntity> Candidates, int Limit, NumberEffect Effect, NumberType? Type)
    {
        public string EffectName => AdjustEffectNames.GetValueOrDefault(Effect, $"{Effect}");

        public static MarkAdjustment Of(EventRoomRuntimeData record, EventOpData op)
        {
            NumberType? type = Named<NumberType>(op.alsoType);
            if (type is null && !string.IsNullOrEmpty(op.alsoType))
                Log.Warning($"[EventRoomService] Unknown alsoType '{op.alsoType}'; ignored.");
            // Marks are looked up by uid in the saved order, and those that have left the run are
            // dropped. If none remains, new candidates are drawn below.
            List<MarkEntity> saved =
                [.. (record.adjustCandidateUids ?? []).Select(uid => Run.RunMarkEntities.Find(mark => mark.uid == uid))
                    .OfType<MarkEntity>()];
            return new MarkAdjustment(
                saved.Count > 0 ? saved : DrawAdjustCandidates(), op.Times, (NumberEffect)record.pendingAdjustEffect, type);
        }

        /// <summary>
        /// Passed to ChangeMarkEntity for each mark. The former effect is replaced, and with a type
        /// given the whole list of types becomes that one.
        /// </summary>
        public void Change(MarkEntity mark)
        {
            mark.numberEffect = Effect;
            if (Type is { } type)
                mark.numberType = [type];
        }

        public string ResultLine(int marks) =>
            $"{marks}个刻印获得【{EffectName}】效果{(Type is { } type ? $"，类型改变为【{AdjustTypeName(type)}】" : "")}";
    }
}
