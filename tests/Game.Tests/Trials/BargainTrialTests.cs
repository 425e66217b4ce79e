/*
 * Runs the bargain trial with a fixed seed, then checks the witnesses by themselves, with a list
 * to collect their reports. A witness compares the present state with that of its last call, so
 * the first call merely sets the baseline.
 */
namespace Game.Tests.Trials;

public sealed class BargainTrialTests
{
    [Fact]
    public void Whoever_pays_gets_something_with_full_hands_too() => Assert.Empty(BargainTrial.Play(seed: 1, seconds: 900));

    [Fact]
    public void A_payment_for_which_nothing_comes_is_found()
    {
        using var fight = new Sparring();
        List<string> found = [];
        var witness = new BargainWitness(found.Add);
        witness.NoteRest("", isChoosing: false);
        fight.Player.actionPoint--;
        fight.Player.attackPower++;
        witness.NoteRest("A fair trade", isChoosing: false);
        Assert.Empty(found);

        // Energy falls by one again, but this time nothing rises, so one report has to name the
        // bargain.
        fight.Player.actionPoint--;
        witness.NoteRest("A fraud", isChoosing: false);
        Assert.Contains("A fraud took energy", Assert.Single(found));
    }

    [Fact]
    public void What_a_mark_had_only_borrowed_is_found_in_the_deck()
    {
        using var fight = new Sparring("R1");
        List<string> found = [];
        var witness = new LentMarkWitness(found.Add);
        witness.Watch();
        // The colour of the mark in hand may change unreported; the same change to the mark that
        // the run owns may not.
        Assert.Single(BattleArena.Hand).colorType = ColorType.Blue;
        witness.Watch();
        Assert.Single(fight.Run.RunMarkEntities).colorType = ColorType.Blue;
        witness.Watch();
        Assert.Contains("colour Blue", Assert.Single(found));
    }
}
