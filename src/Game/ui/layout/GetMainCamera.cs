/*
 * Switches its canvas to camera mode and, when it has no camera yet, searches in a routine. The
 * main camera is tried at once; from the next frame on, any running camera in the scenes will do,
 * tried every half second for about five seconds before an error is logged.
 */
using System.Collections;

namespace Game;

/// <summary>Binds its canvas to the main camera, which may come later and in another scene.</summary>
public sealed class GetMainCamera : Component
{
    private const float Patience = 5;
    private const float RetrySeconds = 0.5f;

    protected override void OnEnabled()
    {
        if (Object.Get<Canvas>() is not { } canvas)
            return;
        canvas.Mode = CanvasMode.Camera;
        if (canvas.Camera == null)
            StartRoutine(Search(canvas));
    }

    private static IEnumerator Search(Canvas canvas)
    {
        if ((canvas.Camera = Camera.Main) != null)
            yield break;
        yield return null;
        float deadline = Time.Now + Patience;
        // The assignment comes before the time check, so at least one wider search is made.
        while ((canvas.Camera = AnyCamera()) == null && Time.Now < deadline)
            yield return Wait.Seconds(RetrySeconds);
        if (canvas.Camera == null)
            Log.Error("无法找到跨场景相机！");
    }

    private static Camera? AnyCamera() =>
        Camera.Main is { } main ? main : App.Current.Scenes.FindAll<Camera>().Find(camera => camera.IsRunning);
}
