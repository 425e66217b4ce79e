namespace Game;

/// <summary>账房鼠: adds a share to every gain of crystals.</summary>
public sealed class CrystalVeinEnvoy : SpiritEffectScript
{
    private float extraCrystalGainRate;

    protected override Task DoBasicEffect()
    {
        // One script serves every run, and each run has a bag of its own to listen to.
        OnSpiritDeactivated();
        extraCrystalGainRate = 0.2f;
        RogueActionHandler.Instance.RegistMageCristalGainApplied(GrantExtraCrystalAsync);
        return Task.CompletedTask;
    }

    protected override Task DoThreeLevelEffect() => RaiseRate();

    protected override Task DoSixLevelEffect() => RaiseRate();

    protected override Task DoNineLevelEffect() => RaiseRate();

    protected override void OnSpiritDeactivated()
    {
        if (RogueActionHandler.InstanceOrNull is { } hooks)
            hooks.UnRegistMageCristalGainApplied(GrantExtraCrystalAsync);
        extraCrystalGainRate = 0;
    }

    private Task RaiseRate()
    {
        extraCrystalGainRate += 0.05f;
        return Task.CompletedTask;
    }

    private Task GrantExtraCrystalAsync(int applied) =>
        CrystalGainPresenter.GainExtraFromSpiritAsync((int)(extraCrystalGainRate * applied));
}
