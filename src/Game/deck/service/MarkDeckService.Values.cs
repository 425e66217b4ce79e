namespace KelmoroScript.DeckSystem;

// What effects add to a mark's value for as long as its object is on the table.
public sealed partial class MarkDeckService
{
    public float GetRuntimeModifiedValue(MistNumber? mark) => runtimeValues.GetValue(mark);

    public float GetRuntimeModifiedValueExcept(string source, MistNumber? mark) =>
        mark == null ? 0 : mark.finalValue + runtimeValues.GetTotalModifierExcept(source, mark.uid);

    /// <summary>Replaces what the source adds to the mark.</summary>
    public void SetRuntimeValueModifier(string source, int markUid, float value)
    {
        runtimeValues.SetModifier(source, markUid, value);
        RefreshMarkRuntimeDisplay(markUid);
    }

    /// <summary>The source adds whatever brings the mark to the target.</summary>
    public void SetRuntimeModifiedValue(string source, MistNumber? mark, float targetValue)
    {
        if (mark == null)
            return;
        runtimeValues.SetModifier(source, mark.uid, targetValue - mark.finalValue - runtimeValues.GetTotalModifierExcept(source, mark.uid));
        RefreshMarkRuntimeDisplay(mark);
    }

    public void AddRuntimeValueModifier(string source, MistNumber? mark, float delta) =>
        SetRuntimeModifiedValue(source, mark, GetRuntimeModifiedValue(mark) + delta);

    public void ClearRuntimeValueModifier(string source, int markUid) => SetRuntimeValueModifier(source, markUid, 0);

    public void ClearRuntimeValueSource(string source)
    {
        foreach (int uid in runtimeValues.GetMarkUidsForSource(source))
            ClearRuntimeValueModifier(source, uid);
    }

    /// <summary>Redraws nothing.</summary>
    public void ClearRuntimeValueSourceExcept(string source, IReadOnlySet<int>? activeUids) =>
        runtimeValues.ClearSourceExcept(source, activeUids);

    public void ClearRuntimeValueModifiersForMark(int markUid)
    {
        runtimeValues.ClearMark(markUid);
        RefreshMarkRuntimeDisplay(markUid);
    }

    public void RefreshMarkRuntimeDisplay(int markUid) => RefreshMarkRuntimeDisplay(GetMistNumber(markUid));

    /// <summary>A mark in a slot shows what the slot will settle for.</summary>
    public void RefreshMarkRuntimeDisplay(MistNumber? mark)
    {
        if (mark == null)
            return;
        if (SlotHolding(mark.uid) is { } slot)
        {
            mark.Show(slot.GetSettlementValue());
            slot.RefreshShieldIndicator();
        }
        else
        {
            mark.Show(GetRuntimeModifiedValue(mark));
        }
        BattleViews.OnScreen(screen => screen.RefreshEnergyPreviewUi());
    }
}
