namespace Game;

/// <summary>Holds the runner's camera.</summary>
public sealed class PlayerManager : GameManagerBase<PlayerManager>
{
    /// <summary>The mount that a bound camera sits on.</summary>
    public SceneObject PlayerCameraTransform = null!;

    private PlayerCamera? playerCamera;

    public PlayerCamera? GetPlayerCamera() => playerCamera;

    /// <summary>The camera takes the place of all that sat on the mount.</summary>
    /// <returns>The mount.</returns>
    public SceneObject BindCamera(SceneObject camera)
    {
        // Out of the way, should it sit there already.
        camera.SetParent(null);
        Replace(camera);
        PlayerCameraTransform.Clear();
        camera.SetParent(PlayerCameraTransform);
        camera.LocalPosition = Vector3.Zero;
        camera.LocalRotation = 0;
        return PlayerCameraTransform;
    }

    public void SwitchCamera(SceneObject camera)
    {
        Replace(camera);
        camera.Active = true;
    }

    public void DisablePlayerModel() => Object.Parent!.Active = false;

    private void Replace(SceneObject camera)
    {
        if (playerCamera != null && playerCamera.Object != camera)
            playerCamera.Object.Destroy();
        playerCamera = camera.Get<PlayerCamera>();
    }
}
