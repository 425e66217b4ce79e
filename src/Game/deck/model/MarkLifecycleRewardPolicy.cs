namespace KelmoroScript.DeckSystem;

public static class MarkLifecycleRewardPolicy
{
    /// <summary>A crystal mark pays when it leaves the run, not when it is overloaded.</summary>
    public static bool GrantsCrystalReward(MarkLifecycleResult result) =>
        result is { Status: MarkLifecycleStatus.PermanentlyRemoved, MarkSnapshot.NumberEffect: NumberEffect.Crystal };
}
