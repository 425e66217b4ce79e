namespace BuffSystem;

/// <summary>Shows the life of a buff in the log.</summary>
public sealed class nonPerminantBuffExample : BuffBase
{
    public override bool OnBuffStart()
    {
        Tell("started");
        return true;
    }

    public override bool OnBuffGain()
    {
        Tell("gained");
        return true;
    }

    public override void OnBuffPause() => Tell("paused");

    public override void OnBuffResume() => Tell("resumed");

    public override Task OnBuffEnable() => Task.CompletedTask;

    public override Task OnBuffDisable()
    {
        Tell("removed");
        return Task.CompletedTask;
    }

    public override void OnBuffDestroy() => Tell("destroyed");

    public override Task OnApplyEffect()
    {
        Tell("applied effect");
        return Task.CompletedTask;
    }

    public override void OnBuffTick() => Tell("tick");

    private static void Tell(string what) => Log.Info($"NonPermanentBuffExample {what}.");
}
