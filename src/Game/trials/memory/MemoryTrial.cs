using Engine.Testing;

namespace Game;

/// <summary>Plays run after run in one game, with its pictures drawn, and looks at the memory whenever the town stands again.</summary>
public sealed class MemoryTrial
{
    private const float FrameSeconds = 0.1f;
    private const int FramesBetweenPictures = 40;

    private readonly Headless game;
    private readonly AutoPlayer player;
    private readonly int? fightsARun;
    private readonly List<MemoryReading> readings = [];

    /// <param name="fightsARun">A run is given up after so many; without a number it is played to the win.</param>
    public MemoryTrial(Headless game, Screen screen, int? fightsARun)
    {
        this.game = game;
        this.fightsARun = fightsARun;
        game.App.Screen = new GlancingScreen(screen, FramesBetweenPictures);
        SettingsUIPanelCtrl.SaveAnimSpeed(SettingsUIPanelCtrl.ANIM_SPEED_LEVELS[^1]);
        game.Await(SampleTown.EnterAsync(TownProgress.Everything));
        player = new AutoPlayer(game.Finger, isStrong: true);
    }

    /// <summary>One for each run.</summary>
    public IReadOnlyList<MemoryReading> Readings => readings;

    /// <summary>An error in the log ends it early.</summary>
    public MemoryReading PlayRun(Action? beforeFrame = null)
    {
        int? lastFight = player.Tally.Fights + fightsARun;
        while (game.App.Log.ErrorCount == 0 && !(player.Tally.Runs.Count > readings.Count && HallRootUIPanelCtrl.IsTownAtRest))
        {
            beforeFrame?.Invoke();
            if (player.Tally.Fights >= lastFight && player.IsAskedForTurn && !GameManager.Instance.IsRunTerminating)
                GameManager.Instance.SettleCurrentGame(SettlementTriggerType.Death);
            player.Step();
            game.Step(seconds: FrameSeconds);
        }
        readings.Add(MemoryReading.Take());
        return readings[^1];
    }
}
