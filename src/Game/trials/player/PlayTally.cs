/*
 * Keeps one immutable RunReport for the current run and replaces it with a changed copy as things
 * happen. Watch polls the game: it opens a report when a GameManager is there, completes it when
 * that run terminates and files it once the manager is gone. JoinFight opens a fight, CountTurn
 * counts turns, and Watch closes the fight when it sees it won or the run left.
 */
namespace Game;

/// <summary>Counts the turns, fights and runs of the <see cref="AutoPlayer"/>.</summary>
public sealed class PlayTally
{
    private readonly List<RunReport> runs = [];
    private RunReport? run;
    private float runStart;
    /// <summary>
    /// Set once the report has its final room, result and time; CloseRun files nothing without it.
    /// </summary>
    private bool hasRunEnded;
    /// <summary>
    /// The kill count at the start of the open fight; null while no fight is open. JoinFight sets
    /// it only if it is null, so asking again in the same fight does not move the start.
    /// </summary>
    private int? killsBeforeFight;
    /// <summary>
    /// What CountOwned gave when the run before was opened; null before the first run.
    /// </summary>
    private int? ownedBefore;

    public int FightsWon { get; private set; }

    public int FightsLost { get; private set; }

    public int Fights => FightsWon + FightsLost;

    public int TurnsOfFight { get; private set; }

    /// <summary>Those that have ended and whose settlement has been left.</summary>
    public IReadOnlyList<RunReport> Runs => runs;

    /// <summary>The run of the two opening lessons, once it is over. It is number 0, and none of its fights is counted.</summary>
    public RunReport? Lesson { get; private set; }

    public bool IsInLesson => run is { Number: 0 };

    public bool HasWonRun { get; private set; }

    /// <summary>The player is asked for a turn, in a new fight or in the same.</summary>
    public void JoinFight() => killsBeforeFight ??= GamePlayInfo.Current.KilledEnemyNum;

    public void CountTurn()
    {
        TurnsOfFight++;
        run = run is null ? null : run with { Turns = run.Turns + 1 };
    }

    /// <summary>To be called before each frame of the game.</summary>
    public void Watch()
    {
        GameManager? flow = GameManager.InstanceOrNull;
        // Each run opens with a number from 1 up and is renumbered to 0 when a tutorial battle
        // shows up. The lesson never enters the list of runs, so the run after it gets number 1
        // again.
        if (run is { Number: > 0 } && TutorialManager.InstanceOrNull is { IsTutorialBattleActive: true })
            run = run with { Number = 0 };
        CountFight(flow);
        // A run whose manager goes away before it was seen terminating stays open, and its report
        // is continued under the next manager.
        if (flow == null)
            CloseRun();
        else if (run is null && !flow.IsRunTerminating)
            OpenRun();
        else if (run is not null && flow.IsRunTerminating && !hasRunEnded)
            EndRun(run);
    }

    /// <summary>
    /// Two completed recipes, a spirit of level 3, gear of level 1 and one unlocked achievement
    /// make 2 + 2 + 1 + 1 = 6. A spirit's first level counts nothing.
    /// </summary>
    private static int CountOwned() => AlchemyWorkshopManager.GetAllRuntimeStates().Values.Count(recipe => recipe.IsCompleted)
        + SpiritSelectionService.GetAvailableSpirits().Sum(spirit => Math.Max(0, spirit.level - 1))
        + TownTables.Current.Gear.Sum(gear => WarriorsChoiceManager.GetStoredEquipmentState(gear.Type).Level)
        + AchievementService.MergeStaticAndUserData().Count(deed => deed.isUnlocked);

    private void CountFight(GameManager? flow)
    {
        if (killsBeforeFight is null)
            return;
        bool isLeft = flow == null || flow.IsRunTerminating;
        // A single kill beyond the count at the start wins the fight; in the lesson, the end of
        // the tutorial battle does. Winning is looked at before leaving, so a kill seen in the
        // same frame as the run's end still counts as won.
        bool isWon = IsInLesson ? !TutorialManager.Instance.IsTutorialBattleActive : GamePlayInfo.Current.KilledEnemyNum > killsBeforeFight;
        if (!isWon && !isLeft)
            return;
        if (!IsInLesson && isWon)
            FightsWon++;
        else if (!IsInLesson)
            FightsLost++;
        // The report counts lesson fights too; only FightsWon and FightsLost leave them out.
        run = run is null ? null : run with { Fights = run.Fights + 1 };
        killsBeforeFight = null;
        TurnsOfFight = 0;
    }

    private void OpenRun()
    {
        int owned = CountOwned();
        // With 6 things owned at the start of the run before and 9 now, Unlocked is 3. The first
        // run compares the count with itself and gets 0.
        run = new RunReport(runs.Count + 1, Room: 0, IsWon: false, Fights: 0, Turns: 0, Seconds: 0, owned - (ownedBefore ?? owned));
        ownedBefore = owned;
        runStart = Time.UnscaledNow;
    }

    private void EndRun(RunReport ended)
    {
        bool isWon = BattleArena.HasRunEndedBy(SettlementTriggerType.Completed);
        run = ended with { Room = GamePlayInfo.Current.GameSaveData.RoomIndex, IsWon = isWon, Seconds = Time.UnscaledNow - runStart };
        HasWonRun |= isWon && !IsInLesson;
        hasRunEnded = true;
    }

    private void CloseRun()
    {
        if (run is null || !hasRunEnded)
            return;
        if (IsInLesson)
            Lesson = run;
        else
            runs.Add(run);
        run = null;
        hasRunEnded = false;
    }
}
