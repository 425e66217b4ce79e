using Tags;

namespace Game;

/// <summary>The runner's feet: the piece of road that they touch gives the lanes, and ends a jump.</summary>
public sealed class RailSystemSensor : EventSensorBase
{
    protected override void OnCreated()
    {
        SetFilter(other => other.Object.Tag == DungeonTags.DungeonGround && PlayerMoveController.Instance.rb.IsDown);
        SetEventAction(ground =>
        {
            PlayerMoveController.Instance.setRailSystemByCollider(ground);
            PlayerMoveController.Instance.Land();
        });
    }
}
