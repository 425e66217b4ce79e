namespace Game;

/// <summary>The script of a land's guardian: its death leaves the secret gem.</summary>
public abstract class GuardianScript : EnemyUniqueScriptBase
{
    protected override Task DeathRattle()
    {
        WeaponManager.Instance.ClearAllSlotAttacks();
        return GrantBossDefeatRewardAsync();
    }

    /// <summary>A line in the log under the guardian's name.</summary>
    protected void Note(string text) => Log.Info($"[{GetType().Name}] {text}");
}
