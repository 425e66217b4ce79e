using Engine.Testing;

namespace Game;

/// <summary>Plays a turn: swaps low marks for new ones, then carries out the plan of the <see cref="TurnPlanner"/>, step by step.</summary>
public sealed class FightPlay : ScreenPlay
{
    private const float StrongHealthPoints = 999;

    /// <summary>By how many points a refresh must be likely to raise the hand to be worth its energy.</summary>
    private const float LeastGainOfRefresh = 3;

    /// <summary>The share of its hit points from which it looks for a better hand at any rate.</summary>
    private const float WorryingLoss = 0.12f;

    /// <summary>Two plans that are nearly as good must not take turns for ever.</summary>
    private const int MostGesturesATurn = 60;

    private int gestures;

    public override PlayPriority Priority => PlayPriority.WayOn;

    public override bool TryPlay(AutoPlayer player)
    {
        bool isAsked = BattleController.InstanceOrNull is { IsWaitingForPlayer: true } && DraggableMarkCtrl.IsInteractionEnabled;
        if (!isAsked || !Finger.CanTap(SpellButton.ButtonName))
            return false;
        player.Tally.JoinFight();
        if (player.IsStrong && !player.Tally.IsInLesson)
            Strengthen(player.Tally.TurnsOfFight);
        if (gestures < MostGesturesATurn && (player.Habits.ThrowsMarks ? TryThrow(player) : TryThink(player)))
        {
            gestures++;
            return true;
        }
        gestures = 0;
        player.Finger.Tap(SpellButton.ButtonName);
        player.Tally.CountTurn();
        return true;
    }

    private static bool TryThink(AutoPlayer player)
    {
        if (TryAimAtWeakest(player.Finger))
            return true;
        TurnPlan plan = TurnPlanner.Plan();
        return !plan.Kills && TryRefresh(player, plan) || plan.Placements.Any(placement => TryPlace(player.Finger, placement))
            || plan.Placements.Any(placement => TrySetOverload(player, placement));
    }

    private static bool TryThrow(AutoPlayer player)
    {
        foreach (WeaponSlotUICtrl slot in TurnPlanner.Slots.Where(slot => !slot.HasMark()))
        {
            List<MistNumber> fitting = BattleArena.Hand.FindAll(mark => slot.CanAcceptMark(mark) && Finger.CanTap(mark.Object));
            if (fitting.Count == 0)
                continue;
            player.Finger.Drag(player.Whims.Pick(fitting).Object, slot.Object);
            return true;
        }
        return false;
    }

    // A summoned unit that dies gives most: its summoner suffers, or grows weaker.
    private static bool TryAimAtWeakest(Finger finger)
    {
        NormalEnemyController enemy = BattleArena.Enemy;
        SubChildEnemy? weakest = enemy.ChildEnemys.MinBy(child => child.healthPoints);
        if (weakest == null || weakest.healthPoints >= enemy.GetTargetChild()!.healthPoints || !Finger.CanTap(weakest.iconRenderer!.Object))
            return false;
        finger.Tap(weakest.iconRenderer.Object);
        return true;
    }

    // Half of the enemy in the first turn, so that it gets to strike back; then more with each, against those that mend or hide.
    private static void Strengthen(int turnsPlayed)
    {
        BattleArena.Player.healthPoints = BattleArena.Player.maxHealthPoints = StrongHealthPoints;
        BattleArena.Player.attackPower = MathF.Ceiling(BattleArena.Enemy.BasicData.maxHealthPoint / 2) * (1 + turnsPlayed);
        BattleViews.OnScreen(screen => screen.ShowAllNumbers());
    }

    private static bool TryRefresh(AutoPlayer player, TurnPlan plan)
    {
        MarkDeckService deck = MarkDeckService.Instance;
        if (!AlchemyWorkshopManager.IsCompleted(MarkDeckService.RefreshRecipe) || deck.RefreshCount < 1 || deck.EquippedSlots.Count > 0
            || !RunningPanelNewCtrl.WillNextRefreshConsumeStoredEnergy())
            return false;
        double likelyDraw = SeenMark.LikelyDraw;
        bool needsBetter = plan.Loss >= WorryingLoss * BattleArena.Player.healthPoints;
        List<SeenMark> unwanted =
        [
            .. from mark in BattleArena.Hand.Select(mark => SeenMark.Of(mark))
               where !plan.Placements.Any(placed => placed.Mark.Mark == mark.Mark) || mark.IsPoorerThan(likelyDraw - 1)
               where needsBetter || mark.IsPoorerThan(likelyDraw)
               select mark,
        ];
        if (needsBetter ? unwanted.Count == 0 : unwanted.Sum(mark => likelyDraw - mark.Value) < LeastGainOfRefresh)
            return false;
        return unwanted.Find(mark => !deck.IsMarkSelected(mark.Mark.uid)) is { } unselected
            ? player.TryTap(unselected.Mark.Object)
            : player.TryTap(RefreshButton.ButtonName);
    }

    private static bool TryPlace(Finger finger, Placement placement)
    {
        SceneObject mark = placement.Mark.Mark.Object;
        if (placement.Slot.View.HasMark() || !Finger.CanTap(mark))
            return false;
        finger.Drag(mark, placement.Slot.View.Object);
        return true;
    }

    // Never taken back: where an overload stops the blows, it looks needless as soon as it is set.
    private static bool TrySetOverload(AutoPlayer player, Placement placement) =>
        placement.IsOverloaded && !placement.Slot.View.bindSlot!.isMarkedForSelfDestruct
        && player.TryTap(placement.Slot.View.selfDestructButton);
}
