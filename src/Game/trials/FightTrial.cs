/*
 * Runs a fight from start to result without a real player, on a headless host that belongs to one
 * trial. Fight starts the battle, then alternates the given playTurn with the end of the turn
 * until the arena is over; Await drives each of these tasks by stepping the host frame by frame.
 * Errors from the log, the witnesses and failed turns gather in one list, which goes into the
 * result. Random trials may add faults, whose own errors are filtered out at the end.
 */
using Engine.Testing;

namespace Game;

/// <summary>Plays whole fights on virtual time, each in a game of its own, so that its seed alone replays it.</summary>
public sealed class FightTrial : IDisposable
{
    /// <summary>
    /// A guard against fights that neither side can finish: the 501st turn throws, and the result
    /// then counts as neither won nor lost.
    /// </summary>
    private const int MostTurns = 500;
    /// <summary>
    /// Virtual seconds for one awaited task, not for the whole turn: the player's moves and the
    /// turn's end each get their own 120, which is about 1200 frames.
    /// </summary>
    private const float LongestTurnSeconds = 120;
    private const float FrameSeconds = 0.1f;

    private readonly Headless host;
    private readonly ulong seed;
    private readonly List<string> errors = [];
    private readonly LentMarkWitness marks;
    private SlotWitness? slots;
    private AutoPlayer? answerer;
    private int turns;
    /// <summary>
    /// Sums the losses of health over the whole trial; healing does not lower it.
    /// </summary>
    private float damageTaken;

    private FightTrial(ulong seed)
    {
        this.seed = seed;
        host = new Headless(GameSetup.Complete(new AppOptions { Seed = seed }));
        marks = new LentMarkWitness(errors.Add);
        // Attached before StartUp.LoadAll, so that errors logged while the content loads count
        // too.
        host.App.Log.Written += entry =>
        {
            if (entry.Level == LogLevel.Error)
                errors.Add(entry.Text);
        };
        // Only losses add up: a change of -5 adds 5, a healing of +3 adds 0.
        PlayerStatusController.OnHealthPointsChanged += (_, _, change) => damageTaken += MathF.Max(0, -change);
        StartUp.LoadAll();
    }

    /// <summary>
    /// Random enemies of all lands against random decks and choices. The fights take the seeds from the first one upwards.
    /// </summary>
    public static List<FightResult> PlayRandom(int count, ulong firstSeed, bool withFaults) =>
        [.. Enumerable.Range(0, count).AsParallel().AsOrdered().Select(index => PlayRandom(firstSeed + (ulong)index, withFaults))];

    /// <param name="playTurn">Does all that the player does before ending a turn.</param>
    public static FightResult Play(ulong seed, BattlePlan plan, Func<Task> playTurn)
    {
        using var trial = new FightTrial(seed);
        return trial.Fight(plan, playTurn);
    }

    public void Dispose() => host.Dispose();

    private static FightResult PlayRandom(ulong seed, bool withFaults)
    {
        using var trial = new FightTrial(seed);
        // A source of its own: the player's whims must not be the battle's own next draws.
        var whims = new RandomSource(~seed);
        var player = new RandomPlayer(whims);
        BattlePlan plan = player.PlanFight();
        if (!withFaults)
            return trial.Fight(plan, player.PlayTurnAsync);

        var faults = new FaultInjector(whims, plan.EnemyOid!.Value);
        // Views are forced on, whatever the plan has drawn, because some faults take views or
        // their templates away.
        FightResult result = trial.Fight(plan with { HasViews = true, BeforeFight = faults.Inject }, player.PlayTurnAsync);
        if (result.IsWon)
            trial.ReachTheCards(plan.Room);
        // Read from the trial again, since the result's own list was copied before ReachTheCards
        // could add to it.
        return result with { Errors = [.. trial.errors.Where(error => !faults.Explains(error))] };
    }

    private FightResult Fight(BattlePlan plan, Func<Task> playTurn)
    {
        bool isOver = false;
        List<int> blessings = [];
        // Stays 0 when the plan names no enemy and the start fails or ends the fight.
        int enemyOid = plan.EnemyOid ?? 0;
        answerer = plan.HasViews ? new AutoPlayer(host.Finger) : null;
        try
        {
            Await(BattleArena.StartAsync(plan));
            GamePlayInfo run = GamePlayInfo.Current;
            blessings.AddRange(run.OwnedBuffs.Concat(run.SelectedPreyerBuffs).Select(owned => owned.oId));
            // The start can already end the fight; then there is no enemy to watch, and slots
            // stays null.
            if (!BattleArena.IsOver)
            {
                enemyOid = BattleArena.Enemy.BasicData.oid;
                slots = SlotWitness.Watch(BattleArena.Enemy, errors.Add);
            }
            while (!BattleArena.IsOver)
            {
                if (++turns > MostTurns)
                    throw new TimeoutException($"The fight is not over after {MostTurns} turns.");
                Await(playTurn());
                // What the player did may have beaten the enemy already.
                if (!BattleArena.IsOver && BattleArena.Battle.IsWaitingForPlayer)
                    slots?.ReadSigns();
                Await(BattleArena.EndTurnAsync());
            }
            // Reached only without an exception, so a failed fight is reported as neither won nor
            // lost, with the failure among its errors.
            isOver = true;
        }
        catch (Exception failure)
        {
            errors.Add($"[FightTrial] Turn {turns} failed: {failure}");
        }
        bool isLost = isOver && BattleArena.IsLost;
        return new FightResult(seed, plan.Room, enemyOid, isOver && !isLost, isLost, turns, damageTaken, Time.UnscaledNow, [.. errors])
        {
            Items = [.. plan.Items, .. (plan.Marks ?? []).Select(mark => mark.itemMarkSO?.oId).OfType<int>()],
            Blessings = blessings,
        };
    }

    /// <summary>Waives the room's rewards one by one.</summary>
    private void ReachTheCards(int roomIndex)
    {
        CurrentRoomData room = GameInfoManager.Instance.getCurrentRoomInfo();
        // The host steps in the loop's iterator, so a continue also lets a frame pass.
        for (float deadline = Time.UnscaledNow + LongestTurnSeconds; !HasEnded(); host.Step(seconds: FrameSeconds))
        {
            if (Time.UnscaledNow > deadline)
            {
                errors.Add("[FightTrial] The won fight does not lead to the cards of the next rooms.");
                return;
            }
            if (!room.RoomRewardsGenerated)
                continue;
            // While drops remain, the first one is waived; with none left, the claim is for the
            // mark reward.
            ResolvedDropItem? drop = room.DropItems.FirstOrDefault();
            RewardManager.Instance.BeginPendingRewardClaim(drop?.Type ?? default, drop?.BuffType ?? default, isMarkReward: drop is null, 0);
            // Not awaited, because it is this loop's own frames that carry it on.
            RewardManager.Instance.CompletePendingRewardClaimAsync().Forget();
        }

        bool HasEnded() => GameManager.Instance.IsRunTerminating || GamePlayInfo.Current.GameSaveData.RoomIndex > roomIndex
            || App.Current.Scenes.Find<RoomSelectController>() != null;
    }

    /// <summary>
    /// Needs no frame for a task that is already complete. Otherwise panels are answered and the
    /// witnesses look before each step of the host.
    /// </summary>
    private void Await(Task step)
    {
        for (float deadline = Time.UnscaledNow + LongestTurnSeconds; !step.IsCompleted; host.Step(seconds: FrameSeconds))
        {
            if (Time.UnscaledNow > deadline)
                throw new TimeoutException($"The battle hangs in {BattleArena.Battle.GetCurrentState()}.");
            answerer?.AnswerPanels();
            marks.Watch();
            slots?.Watch();
        }
        // Rethrows the task's own exception, not wrapped in an AggregateException, for the catch
        // in Fight.
        step.GetAwaiter().GetResult();
    }
}
