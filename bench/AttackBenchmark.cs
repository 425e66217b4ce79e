namespace Bench;

/// <summary>The busiest attack of the real game: three marks blown up for the largest blow, against an elite in the land of lava.</summary>
internal sealed class AttackBenchmark : Benchmark
{
    private const int Elite = 820009;

    public override void Run()
    {
        using Headless game = NewGame();
        game.App.Screen.Resize(Display.Width, Display.Height);
        StartUp.LoadAll();
        Attack(game, () => game.Step());

        List<double> unseen = Attack(game, () => game.Step());
        Print("code a frame, mean", unseen.Average(), "ms", "at most 4");
        Print("code a frame, worst", unseen.Max(), "ms", "at most 4");

        using var display = new Display(game);
        List<double> first = Attack(game, display.Step);
        List<double> drawn = Attack(game, display.Step);
        Print($"through OpenGL at {Display.Width} x {Display.Height}, mean", 1000 / drawn.Average(), "frames/s", "at least 30");
        Print("in the slowest quarter of a second", 1000 / drawn.Chunk(15).Max(frames => frames.Average()), "frames/s", "at least 30");
        Print("longest frame when all is seen for the first time", first.Max(), "ms");
    }

    /// <summary>The milliseconds of each frame from the end of the player's turn until the next one.</summary>
    private static List<double> Attack(Headless game, Action frame)
    {
        game.Await(BattleArena.StartAsync(new BattlePlan
        {
            Room = 12, EnemyOid = Elite, Marks = BattleArena.Marks(9, 9, 9, 9, 9), HealthPoints = 10_000, AttackPower = 5000, Energy = 99,
        }));
        BattleArena.Enemy.BasicData.SetMaxHealthPoint(50_000);
        BattleArena.Enemy.BasicData.SetHealthPoint(50_000);
        for (int slot = 0; slot < WeaponManager.Instance.GetSlotCount(); slot++)
            BattleArena.Slot(BattleArena.Hand[0], slot, selfDestructs: true);
        frame();

        List<double> frames = [];
        for (Task turn = BattleArena.EndTurnAsync(); !turn.IsCompleted;)
            frames.Add(Milliseconds(frame));
        return frames;
    }
}
