namespace Game;

/// <summary>Something on the ground that the player walks to and plays.</summary>
public abstract class MarkBaseController : Component, IClickableObject
{
    public ColorType colorType;
    public bool selected;

    // TODO: the walk comes with the running of lanes.
    public virtual void OnObjectClicked() => selected = true;
}
