namespace Bench;

/// <summary>The rules of a turn with three full slots, without anything to look at.</summary>
internal sealed class TurnBenchmark : Benchmark
{
    private const int Runs = 2000;

    public override void Run()
    {
        using Headless game = NewGame();
        var table = new PracticeTable(Assets.Get<MarkContainerSO>("310001")!.MarkEntities!);
        Deal();
        Print("settle the attack and the enemy's answer", Milliseconds(Settle, Runs), "ms", "under 1");
        Print("the same with putting away, dealing and equipping", Milliseconds(WholeTurn, Runs), "ms", "under 1");

        void Deal()
        {
            Finish(table.DealAsync());
            table.Equip([.. table.Deck.Hand.Take(3).Select(mark => mark.uid)]);
        }

        void Settle()
        {
            for (int slot = 0; slot < 3; slot++)
                table.Weapons.SetSlotAttack(slot, SlotAttackInfo.CreateDamage(4));
            Finish(table.Weapons.CalculateWeaponDamageAsync());
            table.Weapons.CalculateEnemyDamage();
            table.Weapons.ClearAllSlotAttacks();
        }

        void WholeTurn()
        {
            Finish(table.Deck.EndRoundAsync());
            Deal();
            Settle();
        }

        // One long frame for each beat.
        void Finish(Task step)
        {
            while (!step.IsCompleted)
                game.Step(seconds: 1);
        }
    }
}
