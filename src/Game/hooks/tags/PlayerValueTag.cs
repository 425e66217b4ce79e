namespace Game;

/// <summary>A tag that raises one of the player's values. Those are saved, so a restart does not raise it again.</summary>
public abstract class PlayerValueTag : RogueTagBasic
{
    public sealed override Task receivingEffect() => Change(1);

    public sealed override Task removingEffect() => Change(-1);

    public sealed override Task restoreEffect() => Task.CompletedTask;

    protected abstract void Modify(PlayerStatusController player, int sign);

    private Task Change(int sign)
    {
        // A player who has died has nothing to give back.
        if (PlayerStatusController.InstanceOrNull is { } player)
            Modify(player, sign);
        return Task.CompletedTask;
    }
}
