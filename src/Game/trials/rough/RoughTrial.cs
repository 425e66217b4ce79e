using Engine.Testing;

namespace Game;

/// <summary>
/// A <see cref="Monkey"/> and the <see cref="AutoPlayer"/> take turns at one save, and now and then the game ends without
/// warning and is started again. Nothing may be logged as an error, and the player must always find a way on.
/// </summary>
public sealed class RoughTrial
{
    private const float SuddenEndChance = 0.03f;
    private const float SecondsUntilLost = 2;

    /// <summary>In a frame in which the player's finger rests. What a lesson asks for must be found in the new window.</summary>
    private const float ResizeChance = 0.01f;

    /// <summary>Only a player that has to finish a fight shows that its taps lead somewhere.</summary>
    private const float WholeFightChance = 0.1f;

    /// <summary>The player makes way as soon as it meets a screen that has had fewer inputs than this.</summary>
    private const int FewInputs = 60;
    private const int FramesBetweenLooks = 4;

    private readonly ulong seed;
    private readonly RandomSource whims;
    private readonly Restarts game;
    private readonly ScreenCensus census = new();
    private float secondsLeft;
    private bool hasBreaker;
    private int takeovers;
    private int furthestRoom;

    private RoughTrial(ulong seed, float seconds)
    {
        this.seed = seed;
        whims = new RandomSource(~seed);
        game = new Restarts(seed);
        secondsLeft = seconds;
    }

    private bool IsStrong => seed % 2 == 1;

    private bool CanGoOn => game.Errors.Count == 0 && !App.Current.IsQuitting;

    /// <summary>The seed also decides the save that it begins with, and whether the player is strong enough to get far.</summary>
    /// <param name="seconds">Under random input; the player's own time comes on top.</param>
    public static RoughResult Play(ulong seed, float seconds)
    {
        var trial = new RoughTrial(seed, seconds);
        while (trial.secondsLeft > 0 && trial.game.Errors.Count == 0)
            trial.game.Play(trial.PlayUntilSuddenEnd);
        return new RoughResult(seed, trial.census.Inputs, trial.takeovers, trial.game.Starts - 1, trial.furthestRoom, trial.game.Errors);
    }

    private void PlayUntilSuddenEnd(Headless host)
    {
        var monkey = new Monkey(host.Finger, whims) { Spares = IsStrong ? RunningMenuPanelCtrl.ConfirmEndButton : null };
        while (CanGoOn && secondsLeft > 0)
        {
            LetMonkeyPlay(host, monkey);
            if (whims.Chance(SuddenEndChance))
                break;
            LetPlayerPlay(host, monkey);
        }
        game.Cut();
    }

    private void LetMonkeyPlay(Headless host, Monkey monkey)
    {
        float seconds = whims.Range(1f, whims.Chance(0.2f) ? 60 : 12);
        for (; seconds > 0 && CanGoOn; seconds -= Restarts.FrameSeconds)
        {
            Guard.Run(() =>
            {
                if (monkey.Step())
                    census.CountInput();
            });
            Step(host);
            secondsLeft -= Restarts.FrameSeconds;
        }
        host.Finger.Withdraw();
        // The player must see what the last tap has done before it chooses its own.
        Step(host);
    }

    private void LetPlayerPlay(Headless host, Monkey monkey)
    {
        var player = new AutoPlayer(host.Finger, isStrong: IsStrong) { Whims = whims, Habits = new Habits { Wanders = true } };
        int? gestures = whims.Chance(WholeFightChance) ? null : whims.Range(1, 16);
        float idleSeconds = 0;
        hasBreaker = false;
        while (CanGoOn && !(gestures is null ? player.Tally.Fights > 0 : player.Gestures > gestures || MeetsRareScreen(player)))
        {
            HandOverLinkBreaker();
            Guard.Run(player.Step);
            idleSeconds = host.Finger.IsBusy ? 0 : idleSeconds + Restarts.FrameSeconds;
            if (idleSeconds > SecondsUntilLost)
                WayBack.Try(player);
            if (!host.Finger.IsBusy && whims.Chance(ResizeChance))
                monkey.ResizeWindow();
            Step(host);
        }
        host.Finger.Withdraw();
        takeovers++;
    }

    // The strong player would beat the last guardian before it offers the item that opens the choice of its links.
    private void HandOverLinkBreaker()
    {
        if (hasBreaker || BattleController.InstanceOrNull is not { IsWaitingForPlayer: true }
            || BattleArena.Enemy.UniqueScript is not BossEnemy830008)
            return;
        hasBreaker = true;
        DungeonInventoryManager.Instance.ObtainItemByOid(BossEnemy830008.PhantomBreakerItemOid, 1).Forget();
    }

    private bool MeetsRareScreen(AutoPlayer player) =>
        player.Gestures > 0 && Time.Frame % FramesBetweenLooks == 0 && census.FewestOfShown() < FewInputs;

    private void Step(Headless host)
    {
        host.Step(seconds: Restarts.FrameSeconds);
        if (GameManager.InstanceOrNull != null)
            furthestRoom = Math.Max(furthestRoom, GamePlayInfo.Current.GameSaveData.RoomIndex);
    }
}
