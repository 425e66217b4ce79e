namespace Game;

// What a blessing says at its slot on the bar.
public abstract partial class BlessingScript
{
    protected static Task SayAt(RogueBuffBase other, string words) =>
        Flow.PlayBuffAddEffectAsync(BuffEffectType.Other, words, other.InstanceId);

    /// <summary>A prayer has no slot, so its words are a toast.</summary>
    protected Task Say(string words)
    {
        if (OwnerBuff is { rogueLogicType: BuffLogicType.PrayerBuff })
            Tell(words);
        return Flow.PlayBuffAddEffectAsync(BuffEffectType.Other, words, InstanceId);
    }

    /// <summary>Says nothing for 0.</summary>
    protected Task Say(BuffEffectType value, float change, string format = "F0") =>
        Flow.PlayBuffAddEffectAsync(value, Plain(MathF.Abs(change), format), InstanceId, change >= 0);

    /// <summary>Says the words once while the marks change together; says nothing when none does.</summary>
    protected Task SayWhile(string words, IEnumerable<Task> changes) =>
        changes.ToList() is { Count: > 0 } started ? Task.WhenAll([Say(words), .. started]) : Task.CompletedTask;

    protected Task SayWhile(string words, Task change) => SayWhile(words, [change]);

    protected Task SayFactor(float factor) => Flow.PlayBuffMultiplierAsync(InstanceId, factor);

    /// <summary>By how much a multiplier that the blessing keeps has grown or shrunk.</summary>
    protected Task SayStep(float step) => SayOfMultiplier($"{(step > 0 ? "强化+" : "弱化-")}{MathF.Abs(step):0.##}");

    private Task SayOfMultiplier(string words) => Flow.PlayBuffPopFullAsync(BuffEffectType.AttackMultiplierAddition, words, InstanceId);
}
