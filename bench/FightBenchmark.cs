namespace Bench;

/// <summary>
/// The busiest attack of the real game in each land: all slots blown up for the largest blow, against the land's guardian.
/// </summary>
internal sealed class FightBenchmark : Benchmark
{
    private const int FramesAQuarterSecond = 15;
    private const int WaitingFrames = 30;
    private const int Endless = 10_000_000;
    private const int TurnsToGather = 4;

    /// <summary>Of each land's guardians, the one that fills the screen most.</summary>
    private static readonly int[] Guardians = [830001, 830002, 830004, 830006, 830008];

    public override void Run()
    {
        foreach (EnemyLocation land in Enum.GetValues<EnemyLocation>())
        {
            using Headless game = NewGame();
            game.App.Screen.Resize(Display.Width, Display.Height);
            Start(game, land);

            using var display = new Display(game);
            // What a first sight costs is the matter of the benchmark of the first fight.
            Attack(() => display.Step(seconds: 0.2f));
            Console.WriteLine($"  {land}, through OpenGL at {Display.Width} x {Display.Height}");
            Print("  waiting for the player", 1000 / Milliseconds(() => display.Step(), WaitingFrames), "frames/s", "at least 30");
            PrintAttack(display);
            Print("  on the graphics side", display.Megabytes, "MB", "under 200");
        }
    }

    private static void Start(Headless game, EnemyLocation land)
    {
        game.Await(BattleArena.StartAsync(new BattlePlan
        {
            Room = ((int)land + 1) * RoomConfigLoader.RoomsPerZone,
            EnemyOid = Guardians[(int)land],
            Marks = BattleArena.Marks([.. Enumerable.Repeat(9, 20)]),
            HealthPoints = Endless,
            AttackPower = 1,
            Energy = 99,
        }));
        BattleArena.Enemy.BasicData.SetMaxHealthPoint(Endless);
        BattleArena.Enemy.BasicData.SetHealthPoint(Endless);
        for (int turn = 0; turn < TurnsToGather; turn++)
            game.Await(BattleArena.EndTurnAsync());
        foreach (SubChildEnemy child in BattleArena.Enemy.ChildEnemys)
            child.healthPoints = child.maxHealthPoints = Endless;
        BattleArena.Player.attackPower = 50_000;
    }

    private static void PrintAttack(Display display)
    {
        List<double> code = [];
        List<double> frames = Attack(() =>
        {
            display.Step();
            code.Add(display.CodeMilliseconds);
        });
        Print("  the attack", 1000 / frames.Average(), "frames/s", "at least 30");
        Print("  its slowest quarter of a second", 1000 / SlowestQuarterSecond(frames), "frames/s", "at least 30");
        Print("  game code a frame", code.Average(), "ms", "at most 4");
        Print("  in its slowest quarter of a second", SlowestQuarterSecond(code), "ms", "at most 4");
    }

    /// <summary>The milliseconds of each frame from the end of the player's turn until the next one.</summary>
    private static List<double> Attack(Action frame)
    {
        for (int slot = 0; slot < WeaponManager.Instance.GetSlotCount() && BattleArena.Hand.Count > 0; slot++)
            BattleArena.Slot(BattleArena.Hand[0], slot, selfDestructs: true);

        List<double> frames = [];
        for (Task turn = BattleArena.EndTurnAsync(); !turn.IsCompleted;)
            frames.Add(Milliseconds(frame));
        return frames;
    }

    private static double SlowestQuarterSecond(List<double> frames) =>
        Enumerable.Range(0, frames.Count - FramesAQuarterSecond + 1).Max(first => frames.GetRange(first, FramesAQuarterSecond).Average());
}
