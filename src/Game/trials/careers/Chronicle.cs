/*
 * Turns the running tally of a player into one record for each run, with its fights inside. Watch
 * compares the tally with what it saw before: a longer list of runs closes the current record, and
 * turns rising from zero or falling back to it open and close a fight. It has to be called after
 * each step, since a change between two calls that has been undone again goes unseen.
 */
namespace Game;

/// <summary>Looks over the shoulder of an <see cref="AutoPlayer"/>, and keeps a record of each of its runs.</summary>
public sealed class Chronicle(PlayTally tally)
{
    private readonly List<RunRecord> runs = [];
    /// <summary>
    /// Kept across runs, so that a milestone is news only in the first run that starts with it.
    /// </summary>
    private readonly HashSet<string> milestones = [];
    private RunRecord run = new();
    private FightRecord? fight;
    private bool hasSetOut;
    private int fightsWon;
    private float healthBefore;

    public IReadOnlyList<RunRecord> Runs => runs;

    /// <summary>To be called after each step of the player.</summary>
    public void Watch()
    {
        if (tally.Runs.Count > runs.Count)
            CloseRun();
        // An open fight lets the check pass even when the run is over, so that it can still be
        // closed. Lessons are not recorded.
        if (GameManager.InstanceOrNull is not { IsRunTerminating: false } && fight is null || tally.IsInLesson)
            return;
        if (!hasSetOut)
            SetOut();
        // Stays null until cards are shown and is tried again in each call; once set, later offers
        // do not change it.
        if (GameManager.InstanceOrNull is { IsInitialRunBuffSelection: true })
            run.FirstGod ??= RunningChooseBuffPanelUICtrl.Instance is { Cards: [var card, ..] } ? card.buffChoose.rogueType : null;
        if (fight is null && tally.TurnsOfFight > 0)
            OpenFight();
        else if (fight is not null && tally.TurnsOfFight == 0)
            CloseFight(fight);
        if (fight is null)
            return;
        fight.Turns = tally.TurnsOfFight;
        // The deepest fall below the starting health, which healing does not reduce: from 50 down
        // to 30 and back to 45 counts as 20.
        fight.HealthLost = MathF.Max(fight.HealthLost, healthBefore - BattleArena.Player.healthPoints);
    }

    private void SetOut()
    {
        hasSetOut = true;
        run.News = [.. Milestones.Reached.Where(milestones.Add)];
        run.Gold = (int)InventoryLocalService.CountOf(Currencies.GoldOid);
        run.Heat = MagicScentManager.Instance.GetCurrentRunTotalHeat();
    }

    private void OpenFight()
    {
        GamePlayInfo live = GamePlayInfo.Current;
        int room = live.GameSaveData.RoomIndex;
        // Remembered so that CloseFight can tell a win by the count having grown.
        fightsWon = tally.FightsWon;
        healthBefore = BattleArena.Player.healthPoints;
        fight = new FightRecord(room, EnemyDataLoader.GetEnemyData(BattleArena.Enemy.BasicData.oid)!, HasMetFearedItem(live));
        run.Fights.Add(fight);
        run.BottleOid = BattleController.GetCurrentMarkContainerOid();
        // TryAdd keeps the room of the first fight in which a blessing was seen.
        foreach (RogueBuffBase blessing in live.OwnedBuffs.Concat(live.SelectedPreyerBuffs))
            run.Blessings.TryAdd(blessing.ObjectName, room);
    }

    // The player uses such an item before it ends its first turn.
    // The swamp's tokens are never used: they help once they outnumber half of the guardian's.
    private static bool HasMetFearedItem(GamePlayInfo live) => Area3FactionMaterialHelper.TryGetCurrentSnapshot(out var feud)
        ? feud.PlayerMaterialCount > feud.BossMaterialCount / 2
        : DungeonShopManager.Instance.SpecialItemPoolSO.items.Any(feared =>
            live.DungeonInventoryConsumableUsage.Any(used => used.Oid == feared.oId));

    private void CloseFight(FightRecord ended)
    {
        ended.IsWon = tally.FightsWon > fightsWon;
        fight = null;
    }

    private void CloseRun()
    {
        run.Report = tally.Runs[^1];
        runs.Add(run);
        run = new RunRecord();
        hasSetOut = false;
    }
}
