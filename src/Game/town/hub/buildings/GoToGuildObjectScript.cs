namespace Game;

/// <summary>The guild, which has only stories.</summary>
public sealed class GoToGuildObjectScript : RingBuilding
{
    protected override TriggerPoint? Story => TriggerPoint.OnEnterGuild;
}
