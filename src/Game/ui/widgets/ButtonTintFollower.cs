namespace Game;

/// <summary>Lets other graphics darken and grey with a button's face.</summary>
public sealed class ButtonTintFollower : Component
{
    /// <summary>The graphic of its own object when absent.</summary>
    public Graphic? source;
    public Graphic[] followers = [];

    protected override void OnCreated()
    {
        if (source == null)
            source = Object.Get<Graphic>();
    }

    protected override void OnLateStep()
    {
        if (source == null)
            return;

        foreach (Graphic follower in followers)
            follower.Tint = source.Tint;
    }
}
