/*
 * Searches depth first through the slots and returns the plan that TurnJudge finds worth most.
 * Plan builds a planner from the present battle, FillFrom settles one slot and calls itself for
 * the next, and KeepIfBest weighs each complete filling. All branches share one plan list and one
 * hand, so each step has to undo its change before the next is tried.
 */
namespace Game;

/// <summary>Tries every way to fill the slots that are still empty, with and without overloads, and keeps the best.</summary>
public sealed class TurnPlanner
{
    private readonly List<SeenSlot> slots;
    private readonly List<SeenMark> hand;
    private readonly List<Placement> plan = [];
    private readonly TurnJudge judge;
    private readonly bool canOverload = AlchemyWorkshopManager.IsCompleted(MarkDeckService.OverloadRecipe);
    private TurnPlan best = new([], Kills: false, Loss: 0);
    private float bestWorth = float.NegativeInfinity;

    private TurnPlanner()
    {
        slots = [.. Slots.Select(view => new SeenSlot(view, (int)BattleArena.Enemy.BasicData.attackPower))];
        hand = BattleArena.Hand.ConvertAll(mark => SeenMark.Of(mark));
        judge = new TurnJudge(slots);
    }

    public static IEnumerable<WeaponSlotUICtrl> Slots => Enumerable.Range(0, WeaponManager.Instance.GetSlotCount())
        .Select(WeaponManager.Instance.GetSlotUIController)
        .OfType<WeaponSlotUICtrl>();

    public static TurnPlan Plan()
    {
        var planner = new TurnPlanner();
        planner.FillFrom(0);
        return planner.best;
    }

    /// <summary>
    /// Hands over the union bonus from the marks equipped now, because TurnJudge counts the unions
    /// of a whole plan anew.
    /// </summary>
    private static SeenMark SeenInSlot(MistNumber mark)
    {
        int unions = WeaponManager.Instance.GetAllEquippedMarks().Values.Count(other => other.numberEffect == NumberEffect.Union);
        return SeenMark.Of(mark, WeaponManager.CalculateUnionBonus(unions, mark.numberEffect));
    }

    private void FillFrom(int index)
    {
        if (index == slots.Count)
        {
            KeepIfBest();
            return;
        }
        WeaponSlotUICtrl view = slots[index].View;
        // A mark that already lies in the slot stays there; only its overload is still open.
        if (view.GetEquippedMistNumber() is { } placed)
        {
            TryWith(index, SeenInSlot(placed));
            return;
        }

        // Leaving the slot empty comes first. Two empty slots and three marks that fit both and
        // can be overloaded make 1 + 12 + 24 = 37 plans.
        FillFrom(index + 1);
        for (int i = 0; i < hand.Count; i++)
        {
            SeenMark mark = hand[i];
            if (!view.CanAcceptMark(mark.Mark))
                continue;
            // Taken out so that no later slot uses it and the judge sees only kept marks; put back
            // at the same index, or the loop would skip or repeat marks.
            hand.RemoveAt(i);
            TryWith(index, mark);
            hand.Insert(i, mark);
        }
    }

    private void TryWith(int index, SeenMark mark)
    {
        plan.Add(new Placement(slots[index], mark));
        FillFrom(index + 1);
        if (canOverload && !mark.IsItem)
        {
            plan[^1] = plan[^1] with { IsOverloaded = true };
            FillFrom(index + 1);
        }
        plan.RemoveAt(plan.Count - 1);
    }

    private void KeepIfBest()
    {
        (float worth, bool kills, float loss) = judge.Weigh(plan, hand);
        // On a tie the plan found earlier stays, which favours empty slots and no overload.
        if (worth <= bestWorth)
            return;
        bestWorth = worth;
        // Copied, because the search goes on changing the list.
        best = new TurnPlan([.. plan], kills, loss);
    }
}
