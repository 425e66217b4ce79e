namespace HourGlassSpace;

/// <summary>A scent that never acts: the rule that it changes asks the <see cref="MagicScentManager"/>.</summary>
public sealed record PassiveScentHandler(MagicScentEffectType EffectType) : IMagicScentEffectHandler
{
    public MagicScentEffectTiming Timing => MagicScentEffectTiming.Passive;
}
