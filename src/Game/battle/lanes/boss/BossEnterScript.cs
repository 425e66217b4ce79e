using Tags;

namespace Game;

/// <summary>The end of the road: the player who walks into its collider enters the boss's own scene.</summary>
public sealed class BossEnterScript : EventSensorBase
{
    protected override void OnCreated()
    {
        SetFilter(other => other.Object.Tag == PlayerTags.Player);
        SetEventAction(_ => GameManager.Instance.EnterBossScene());
    }
}
