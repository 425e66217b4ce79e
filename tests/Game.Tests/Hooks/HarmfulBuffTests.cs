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
        poison.setDebuffDmg(20);

        BuffManager.Instance.AddBuff(poison);
        fight.Game.Step(frames: 240);

        Assert.Equal(health, fight["health"]);
    }
}
