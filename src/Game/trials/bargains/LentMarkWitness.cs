namespace Game;

/// <summary>Sees to it that what a mark has borrowed for a turn, a colour or an effect, is never written into the deck.</summary>
internal sealed class LentMarkWitness(Action<string> report)
{
    private Dictionary<int, MarkEntity> records = [];

    /// <summary>What lies on the table otherwise than in the deck.</summary>
    private readonly Dictionary<int, (ColorType Color, NumberType Effect)> borrowed = [];

    /// <summary>To be called after each frame of the game.</summary>
    public void Watch()
    {
        if (MarkDeckService.InstanceOrNull is not { IsInitialized: true })
            return;
        Dictionary<int, MarkEntity> now = [];
        foreach (MarkEntity mark in GamePlayInfo.Current.RunMarkEntities)
            now[mark.uid] = mark.Copy();
        foreach ((int uid, (ColorType color, NumberType effect)) in borrowed)
        {
            if (!now.TryGetValue(uid, out MarkEntity? record) || !records.TryGetValue(uid, out MarkEntity? before))
                continue;
            if (record.colorType == color && before.colorType != color)
                report($"[LentMarkWitness] A mark keeps the borrowed colour {color}; its own was {before.colorType}.");
            if (EffectOf(record.numberType) == effect && EffectOf(before.numberType) != effect && !IsGivenForGood(effect))
                report($"[LentMarkWitness] A mark keeps the borrowed effect {effect}; its own was {EffectOf(before.numberType)}.");
        }
        records = now;
        borrowed.Clear();
        // The player may give a mark for good what it has borrowed.
        if (!MistNumberOperatePanelBaseCtrl.WaitForAllAsync().IsCompleted)
            return;
        foreach (MistNumber mark in OnTable())
        {
            if (now.TryGetValue(mark.uid, out MarkEntity? record)
                && (mark.colorType != record.colorType || EffectOf(mark.numberType) != EffectOf(record.numberType)))
                borrowed[mark.uid] = (mark.colorType, EffectOf(mark.numberType));
        }
    }

    /// <summary>灶台全着 lets also those marks burn for good that only burn for the turn.</summary>
    private static bool IsGivenForGood(NumberType effect) =>
        effect == NumberType.Burn && GamePlayInfo.Current.OwnedBuffs.Any(owned => owned.rogueLogic is BlazingAugury);

    private static IEnumerable<MistNumber> OnTable() => BattleArena.Hand.Living().Where(mark => mark.IsNumbered)
        .Concat(Enumerable.Range(0, WeaponManager.Instance.GetSlotCount())
            .Select(slot => WeaponManager.Instance.GetSlotUIController(slot)!.GetEquippedMistNumber()).OfType<MistNumber>());

    private static NumberType EffectOf(IEnumerable<NumberType> types) =>
        NumberTypeSemantics.TryGetActiveType(types, out NumberType active) ? active : NumberType.Normal;
}
