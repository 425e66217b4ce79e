/*
 * Checks that virtual cameras take over from each other by priority, and that a canvas in camera
 * mode keeps its place on the screen meanwhile. Build sets up the objects and then lists steps
 * whose lambdas share its locals. Their order matters, as each starts from the view that the one
 * before has left.
 */
using Engine.Testing;

namespace Engine.Manual;

/// <summary>A director glides between views, an offset shakes the world, and a canvas on the camera stands still through both.</summary>
public sealed class CamerasScene : StepScene
{
    protected override void Build()
    {
        Camera camera = Camera.Main!;
        VirtualCameraDirector director = camera.Object.Add<VirtualCameraDirector>(one => one.BlendTime = 0.5f);
        VirtualCamera wide = new SceneObject("wide").Add<VirtualCamera>();
        VirtualCamera near = PlainLooks.Thing("ghost", Drawings.Ghost, 3, 6).Object.Add<VirtualCamera>(view => view.OrthographicSize = 7);
        PlainLooks.Thing("lantern", Drawings.Lantern, -2, 2);
        SceneObject canvas = new SceneObject("Canvas").Add<Canvas>(one => one.Mode = CanvasMode.Camera).Object;
        SceneObject sign = canvas.Box("Sign", 300, 2300, 600, 130).Card("瓶口镇");
        Vector2 signOnScreen = default;

        Pause(0.1f);
        Picture("wide view");
        Step("go near", () =>
        {
            // Taken in the wide view, before the priority changes, to be compared after the move
            // and the shake.
            signOnScreen = sign.ToScreen();
            near.Priority = 11;
            return director.Arrived();
        });
        Check("the camera is there", () => camera.Object.Position2 == new Vector2(3, 6) && camera.OrthographicSize == 7);
        Step("knock it askew", () => camera.Offset = new CameraOffset(new Vector2(-1, 0), Roll: 8, Zoom: 0.5f));
        Pause(0.1f);
        Picture("near and askew");
        Check("the sign has not moved", () => Vector2.Distance(sign.ToScreen(), signOnScreen) < 0.1f);
        Step("cut back", () =>
        {
            camera.Offset = default;
            // 12 beats the 11 of the near view. Cut skips the half second of blending, so the next
            // check needs no pause.
            wide.Priority = 12;
            director.Cut();
        });
        Check("it is back at once", () => !director.IsBlending && camera.Object.Position2 == Vector2.Zero);
    }
}
