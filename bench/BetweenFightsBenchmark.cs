/*
 * Leads one game through its waiting screens and prints how fast each is drawn. Every stage builds
 * on the one before it: the fight is won before its rewards show, and the menu opens over the room
 * cards, so the calls can't be reordered.
 */
namespace Bench;

/// <summary>The screens at which a run waits between its fights, each at rest.</summary>
internal sealed class BetweenFightsBenchmark : Benchmark
{
    private const int DrawnFrames = 60;
    private const int Room = 9;

    public override void Run()
    {
        using Headless game = NewGame();
        game.App.Screen.Resize(Display.Width, Display.Height);
        CombatMapData map = CombatMapGenerator.GenerateMap(1, 1, 16, EnemyLocation.Lava, 1, true);
        game.Await(BattleArena.StartAsync(new BattlePlan { Room = Room, Map = map }));
        using var display = new Display(game);
        Measure("the map");

        game.Await(BattleArena.StartAsync(new BattlePlan { Room = Room, EnemyOid = 810001 }));
        game.Await(BattleArena.WinAsync());
        Measure("the rewards");
        GameManager.Instance.ShowRoomCards();
        Measure("the room cards");
        game.Tap(RunningMenuBtnCtrl.ButtonName);
        Measure("the menu over them");
        GameManager.Instance.PlayerWin();
        Measure("the settlement");

        void Measure(string screen)
        {
            // Fifteen frames of 0.2 seconds pass 3 seconds of game time, so that a screen's
            // entrance is over before it is timed.
            for (int frame = 0; frame < 15; frame++)
                display.Step(seconds: 0.2f);
            // The median of 60 frames after 60 to warm up; 20 ms would print as 50 frames/s.
            Print(screen, 1000 / Milliseconds(() => display.Step(), DrawnFrames), "frames/s", "at least 30");
        }
    }
}
