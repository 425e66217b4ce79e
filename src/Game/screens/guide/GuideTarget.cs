namespace Game;

/// <summary>Marks a thing on the screen that a guide can point at by its id.</summary>
public sealed class GuideTarget : Component
{
    // TODO: guides find their targets once there are guides.
    public string targetId = "";

    public static GuideTarget Attach(SceneObject host, string id) =>
        host.GetAll<GuideTarget>().FirstOrDefault(target => target.targetId == id) is { } known
            ? known
            : host.Add<GuideTarget>(target => target.targetId = id);
}
