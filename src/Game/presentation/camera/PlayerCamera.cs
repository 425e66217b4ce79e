/*
 * Remembers the camera's parent and local pose at the start, detaches it to glide to a target, and
 * attaches it again to glide back. Both ways go through SmoothMove, which works in local space, so
 * the parent has to be changed before it reads the starting pose.
 */
namespace Game;

/// <summary>Glides the player's camera to a pose and back, also while the game is paused.</summary>
public sealed class PlayerCamera : Component
{
    private static readonly Vector3 defaultTarget = new(0, 2, 0);

    /// <summary>Otherwise it replaces the runner's camera and stays where it is.</summary>
    public bool shouldBindToPlayerCamera = true;

    private SceneObject? originalParent;
    private Vector3 originalLocalPosition;
    private float originalLocalRotation;

    public bool isMoving { get; private set; }

    /// <summary>Ignored during a glide.</summary>
    public void MoveCamera(SceneObject? target, float duration)
    {
        if (isMoving)
            return;
        Object.SetParent(null);
        SmoothMove(target == null ? defaultTarget : target.Position, target == null ? 0 : target.Rotation, duration);
    }

    /// <summary>Ignored during a glide.</summary>
    public void ResetCamera(float duration)
    {
        if (isMoving)
            return;
        Object.SetParent(originalParent.IfAlive());
        SmoothMove(originalLocalPosition, originalLocalRotation, duration);
    }

    protected override void OnStart()
    {
        if (PlayerManager.InstanceOrNull is { } player)
        {
            if (shouldBindToPlayerCamera)
                player.BindCamera(Object);
            else
                player.SwitchCamera(Object);
        }
        // Read after the binding, so that ResetCamera returns to the place the camera has under
        // the player.
        originalParent = Object.Parent;
        originalLocalPosition = Object.LocalPosition;
        originalLocalRotation = Object.LocalRotation;
    }

    private void SmoothMove(Vector3 localPosition, float localRotation, float duration)
    {
        Vector3 from = Object.LocalPosition;
        float fromRotation = Object.LocalRotation;
        isMoving = true;
        // The flag is lowered only when the tween is killed; until then other moves are ignored.
        Tween.Run(duration, progress =>
            {
                Object.LocalPosition = Vector3.Lerp(from, localPosition, progress);
                // Turns the shorter way: from 350 to 10 the difference of -340 becomes 20, and the
                // glide ends at 370, the same angle as 10.
                Object.LocalRotation = fromRotation + MathF.IEEERemainder(localRotation - fromRotation, 360) * progress;
            })
            .WithEase(Ease.Linear).Unscaled().BoundTo(this).OnKill(() => isMoving = false);
    }
}
