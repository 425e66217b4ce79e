/*
 * Passes each healing on to the inherited count; subclasses supply the key, threshold and reward.
 */
namespace Game;

/// <summary>Counts healings, whatever their size.</summary>
public abstract class HealCountingBlessing(string key, int threshold) : CountingBlessing(key, threshold)
{
    protected sealed override void Listen(BlessingHooks on) => on.Healing(OnHeal);

    private Task OnHeal(float _) => CountAsync();
}
