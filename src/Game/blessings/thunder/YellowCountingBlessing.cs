namespace Game;

/// <summary>Counts the marks of each attack, the yellow ones twice.</summary>
public abstract class YellowCountingBlessing(string key, int threshold) : CountingBlessing(key, threshold)
{
    protected sealed override void Listen(BlessingHooks on) => on.Attack(OnSoulRelease);

    private Task OnSoulRelease(Dictionary<int, MistNumber> slots) => CountAsync(slots.Used() + slots.Used(ColorType.Yellow));
}
