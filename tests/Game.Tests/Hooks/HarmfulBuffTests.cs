/*
 * Checks in a sparring fight what a harmful buff costs the player. Interval, duration and damage
 * are set before BuffManager receives the buff. Frames are then stepped so that ticks can fall
 * due, and what is left of the initial 50 health is read.
 */
namespace Game.Tests.Hooks;

public sealed class HarmfulBuffTests
{
    [Theory]
    [InlineData(1, 2.5f, 30)]
    [InlineData(1, 0.5f, 50)]
    [InlineData(0, 2.5f, 50)]
    public void Poison_hurts_at_each_tick_by_what_the_defence_lets_through(float interval, float duration, float health)
    {
        using var fight = new Sparring();
        fight.Player.defense = 1000;
        var poison = new PoisonBuff { tickInterval = interval, duration = duration };
        // Behind this defence the 20 costs 10 a tick: in 2.5 seconds the ticks at 1 and 2 take 50
        // to 30, while 0.5 seconds end before the first. An interval of 0 brings no tick.
        poison.setDebuffDmg(20);

        BuffManager.Instance.AddBuff(poison);
        fight.Game.Step(frames: 240);

        Assert.Equal(health, fight["health"]);
    }

    [Fact]
    public void A_buff_that_declined_to_begin_hurts_only_after_it_is_woken()
    {
        using var fight = new Sparring();
        var ember = new Ember { tickInterval = 1, duration = 1.5f };
        ember.setDebuffDmg(20);
        BuffManager.Instance.AddBuff(ember);
        fight.Game.Step(frames: 120);
        ember.IsLit = true;
        fight.Game.Step(frames: 120);
        Assert.Equal(50, fight["health"]);

        BuffManager.Instance.ReActiveBuff(ember);
        // Woken twice, it still runs once: 1.5 seconds hold one tick of 20.
        BuffManager.Instance.ReActiveBuff(ember);
        fight.Game.Step(frames: 240);

        Assert.Equal(30, fight["health"]);
    }

    private sealed class Ember : HarmfulBuff
    {
        public bool IsLit { get; set; }

        public override bool OnBuffGain() => IsLit;
    }
}
