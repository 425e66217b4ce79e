namespace Bench;

/// <summary>A real fight in the last room of each land, drawn through OpenGL: what its frames cost, and its pictures.</summary>
internal sealed class FightBenchmark : Benchmark
{
    private const int Frames = 60;

    public override void Run()
    {
        foreach (EnemyLocation land in Enum.GetValues<EnemyLocation>())
        {
            using Headless game = NewGame();
            var plan = new BattlePlan { Room = ((int)land + 1) * RoomConfigLoader.RoomsPerZone, HealthPoints = 9999 };
            game.Await(BattleArena.StartAsync(plan));
            using var display = new Display(game);
            Print($"{land}, waiting for the player", 1000 / Milliseconds(display.Step, Frames), "frames/s", "at least 30");

            long allocated = GC.GetAllocatedBytesForCurrentThread();
            game.Step(Frames);
            Print("  allocated a frame", (GC.GetAllocatedBytesForCurrentThread() - allocated) / (double)Frames, "bytes");

            foreach ((int slot, MistNumber mark) in BattleArena.Hand.Take(3).ToList().Index())
                BattleArena.Slot(mark, slot);
            List<double> frames = [];
            for (Task turn = BattleArena.EndTurnAsync(); !turn.IsCompleted;)
                frames.Add(Milliseconds(display.Step));
            Print("  while the blows fall", 1000 / frames.Average(), "frames/s", "at least 30");
            Print("  longest frame", frames.Max(), "ms");
            Print("  on the graphics side after the turn", display.Megabytes, "MB", "under 200");
        }
    }
}
