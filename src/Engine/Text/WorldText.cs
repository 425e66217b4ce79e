namespace Engine;

/// <summary>Text among the things of the world. Its style counts pixels as the interface does: a hundred of them are one unit.</summary>
public sealed class WorldText : Label
{
    public WorldText() => RaycastTarget = false;

    internal override bool FollowsCanvas => false;

    protected override float Pixel => 0.01f;
}
