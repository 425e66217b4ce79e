namespace Game;

/// <summary>Something on the ground that the player walks to and plays.</summary>
public abstract class MarkBaseController : Component
{
    // TODO: the tap and the walk come with the running of lanes.
    public ColorType colorType;
}
