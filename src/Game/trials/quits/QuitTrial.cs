using Engine.Testing;

namespace Game;

/// <summary>
/// A career that is quit without warning again and again: at any frame, or within a frame just after a file was written.
/// The game that was quit plays on unseen until the player is next asked, and so shows what the restart has to come to.
/// Now and then the player also ends a run by the menu.
/// </summary>
public sealed class QuitTrial
{
    private const float LongestSitting = 150;

    /// <summary>From the blow that beats a guardian until his last words have been read.</summary>
    private const float LongestFall = 12;

    /// <summary>From the same blow until the town has got what he was worth.</summary>
    private const float PayOfFall = 2;

    private readonly ulong seed;
    private readonly RandomSource whims;
    private readonly Restarts game;
    private readonly Dictionary<string, int> quits = [];

    // What the files promise as they are now, and what they promised at the last quit until that has been checked.
    private RunPromise? run;
    private TownPromise town = new();
    private (RunPromise? Run, TownPromise Town)? owed;
    private readonly FallenGuardian guardian = new();

    private float leavesRunAt;
    private bool hasQuit;
    private bool quitsAtWrite;

    private QuitTrial(ulong seed)
    {
        this.seed = seed;
        whims = new RandomSource(~seed);
        game = new Restarts(seed);
    }

    private static GameSaveData Save => GamePlayInfo.Current.GameSaveData;

    /// <summary>The blow that beats a guardian adds his fall to the run as it was last written, and nothing else.</summary>
    private static bool IsOnlyVictory =>
        GameInfoManager.Instance.getCurrentRoomInfo().Finished && Save.RestorePhase < RunRestorePhase.RewardPending;

    /// <summary>It is written as settled, and a restart will pay for it.</summary>
    private static bool IsRunUnpaid =>
        Save.HasPendingSettlementReward && !UserItemDataApi.HasClaimedSettlementReward(Save.SettlementClaimId);

    private static bool IsInRun => GameManager.InstanceOrNull != null;

    /// <summary>The seed also decides the save that it begins with, and whether the player is strong enough to get far.</summary>
    public static QuitResult Play(ulong seed, int quits)
    {
        var trial = new QuitTrial(seed);
        while (trial.game.Starts <= quits && trial.game.Errors.Count == 0)
            trial.game.Play(host => trial.Sit(host, isLast: trial.game.Starts > quits));
        return new QuitResult(seed, trial.quits, trial.game.Errors);
    }

    private string Whereabouts()
    {
        if (!IsInRun)
            return App.Current.Scenes.Active.Name;
        if (guardian.IsFalling)
            return "the fall of a guardian";
        if (TutorialManager.InstanceOrNull is { IsTutorialBattleActive: true })
            return "a lesson";
        return Save.RestorePhase >= RunRestorePhase.RewardPending ? $"a run after {Save.CheckpointReason}" : "a fight or its map";
    }

    private void Sit(Headless host, bool isLast)
    {
        var wanderer = new AutoPlayer(new Finger(), isStrong: seed % 2 == 1) { Habits = new Habits { Wanders = true } };
        var player = new PatientPlayer(wanderer, isHastyInFights: true);
        quitsAtWrite = whims.Chance(0.5f);
        float quitAt = quitsAtWrite ? 2 * LongestSitting : whims.Range(0f, LongestSitting);
        leavesRunAt = whims.Chance(0.1f) ? whims.Range(0f, LongestSitting) : float.PositiveInfinity;
        hasQuit = isLast;
        host.App.Data.Written += NoteWrite;
        for (bool isOver = false; !isOver && game.Errors.Count == 0; host.Step(seconds: Restarts.FrameSeconds))
        {
            if (!hasQuit && guardian.Watch())
            {
                if (whims.Chance(0.5f))
                    quitAt = MathF.Min(quitAt, Time.UnscaledNow + whims.Range(0f, LongestFall));
                else
                    leavesRunAt = Time.UnscaledNow + whims.Range(0f, whims.Chance(0.5f) ? PayOfFall : LongestFall);
            }
            if (!hasQuit && owed is null && Time.UnscaledNow >= leavesRunAt)
                LeaveRun();
            if (!hasQuit && Time.UnscaledNow >= quitAt)
                Quit($"in {Whereabouts()}");
            owed?.Run?.WatchRestart();
            if (!hasQuit && Listener.IsAsked)
                run?.CheckSpeech();
            if (player.Step() && (IsInRun || RingRotationManager.IsAlive))
            {
                NoteRest();
                isOver = hasQuit;
            }
        }
        hasQuit = true;
        owed = (run, town);
    }

    private void LeaveRun()
    {
        if (App.Current.Scenes.Find<RunningMenuPanelCtrl>() is { } menu)
        {
            // A restart may well come to something else.
            run?.LeaveOpen();
            guardian.NoteLeaving();
            Count($"by the menu in {Whereabouts()}");
            menu.EndGame();
            leavesRunAt = float.PositiveInfinity;
        }
        else if (IsInRun && Finger.CanTap(RunningMenuBtnCtrl.ButtonName))
        {
            RunningMenuBtnCtrl.Instance.OpenMenuPanel().Forget();
        }
    }

    private void NoteRest()
    {
        if (RunningChooseBuffPanelUICtrl.Instance is { } choice
            && choice.Offer.Buffs.FirstOrDefault(buff => GamePlayInfo.Current.HasOwnedBuffOid(buff.oId)) is { } owned)
            Log.Error($"[QuitTrial] {owned.ObjectName} is offered to a player who has it");
        if (owed is { } promises)
        {
            promises.Run?.Check();
            promises.Town.Check();
            guardian.Check();
        }
        owed = null;
        run?.NoteRest();
        town.NoteRest();
    }

    private void NoteWrite(string path)
    {
        if (hasQuit)
            return;
        string what = Path.GetFileName(path);
        if (what == SaveController.SAVE_FILE_NAME)
        {
            town = IsRunUnpaid ? new TownPromise() : town.AfterWrite();
            what = $"the town's save in {Whereabouts()}";
        }
        else if (path.EndsWith(RunSaveFile.NameEnding, StringComparison.Ordinal))
        {
            if (IsOnlyVictory)
                run?.LeaveOpen();
            else
                run = GameLoadManager.HasUnfinishedRun ? new RunPromise() : null;
            if (IsRunUnpaid)
                town = new TownPromise();
            what = $"{Save.CheckpointReason}";
        }
        // The rarer a kind of write is among the quits, the likelier it is the next.
        string where = $"just after writing {what}";
        if (quitsAtWrite && whims.Chance(0.4f / (1 + 8 * quits.GetValueOrDefault(where))))
            Quit(where);
    }

    private void Quit(string where)
    {
        // Until it is settled, a run that is being left goes on after a restart.
        if (guardian.IsBeingLeft)
            return;
        game.Cut();
        hasQuit = true;
        Count(where);
    }

    private void Count(string where) => quits[where] = quits.GetValueOrDefault(where) + 1;
}
