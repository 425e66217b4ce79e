/*
 * Measures the rules of one turn on a practice table, with and without handling the marks. Prepare
 * builds the table and deals once, so Settle finds equipped slots; WholeTurn ends the round, deals
 * again and then calls Settle. Finish drives the asynchronous steps by stepping the game.
 */
using BenchmarkDotNet.Attributes;

namespace Bench;

/// <summary>The rules of a turn with three full slots, without anything to look at.</summary>
public class TurnBenchmark() : MicroBenchmark("under 1")
{
    private PracticeTable table = null!;

    [Benchmark(Description = "settle the attack and the answer of the enemy")]
    public void Settle()
    {
        for (int slot = 0; slot < 3; slot++)
            table.Weapons.SetSlotAttack(slot, SlotAttackInfo.CreateDamage(4));
        Finish(table.Weapons.CalculateWeaponDamageAsync());
        table.Weapons.CalculateEnemyDamage();
        // Leaves no attacks behind, so the next repetition starts like this one.
        table.Weapons.ClearAllSlotAttacks();
    }

    [Benchmark(Description = "the same with putting away, dealing and equipping")]
    public void WholeTurn()
    {
        // The old hand is put away before the new one is dealt, which keeps the table the same
        // from one repetition to the next.
        Finish(table.Deck.EndRoundAsync());
        Deal();
        Settle();
    }

    protected override void Prepare()
    {
        table = new PracticeTable(Assets.Get<MarkContainerSO>("310001")!.MarkEntities!);
        Deal();
    }

    private void Deal()
    {
        Finish(table.DealAsync());
        // Takes the first three marks of the hand, or fewer if it holds fewer.
        table.Equip([.. table.Deck.Hand.Take(3).Select(mark => mark.uid)]);
    }

    // One long frame for each beat.
    private void Finish(Task step)
    {
        while (!step.IsCompleted)
            Game.Step(seconds: 1);
    }
}
