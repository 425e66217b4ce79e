/*
 * Checks how the camera is moved by impacts, displacements and glides, and how the screen's bounds
 * follow it. Most tests build a camera and a controller with Rig, start a movement and read
 * camera.Offset, which must return to its default when the movement ends. The returned task is the
 * waiter's side of this: it has to complete however the movement ends. The glide test builds a
 * PlayerCamera instead and reads its position and parent.
 */
namespace Game.Tests.Presentation;

public sealed class CameraImpactTests
{
    private static readonly CameraImpactPreset blow =
        CameraImpactPreset.Create(shake: (0.4f, 0.1f, 20), kick: (Vector2.UnitX, 1, 0, 0.3f), zoom: 0.5f);

    /// <summary>
    /// The first pair refuses the newcomer and the second lets it cut in, both leaving the blow's
    /// own zoom of 0.5. The third merges them into 0.625, a quarter more.
    /// </summary>
    [Theory]
    [InlineData(CameraImpactPriority.Boss, CameraImpactPriority.Normal, false, 0.5f)]
    [InlineData(CameraImpactPriority.Tier4, CameraImpactPriority.Boss, true, 0.5f)]
    [InlineData(CameraImpactPriority.Tier2, CameraImpactPriority.CriticalKill, true, 0.625f)]
    public void A_second_blow_is_refused_cuts_in_or_merges(
        CameraImpactPriority running, CameraImpactPriority incoming, bool takesOver, float zoom)
    {
        using var game = new TestGame();
        (Camera camera, CameraImpactController impacts) = Rig();
        Task first = impacts.PlayImpact(blow, running);
        Task second = impacts.PlayImpact(blow, incoming);

        // No step is taken in between, so the loser's task and the new offset must be settled
        // within PlayImpact itself.
        Assert.Equal((takesOver, !takesOver, zoom), (first.IsCompleted, second.IsCompleted, camera.Offset.Zoom));
    }

    [Theory]
    [InlineData("runs out")]
    [InlineData("is switched off")]
    [InlineData("is disabled")]
    [InlineData("is destroyed")]
    public void The_camera_comes_to_rest_and_the_waiter_goes_on(string ending)
    {
        using var game = new TestGame();
        (Camera camera, CameraImpactController impacts) = Rig();
        Task impact = impacts.PlayImpact(blow);
        game.Step(3);
        Assert.NotEqual(default, camera.Offset);

        if (ending == "is switched off")
            CameraImpactController.SetCameraShakeEnabled(false);
        if (ending == "is disabled")
            impacts.Enabled = false;
        if (ending == "is destroyed")
            impacts.Object.Destroy();
        // Running out gets half a second; a forced ending gets only 0.02, so it must release the
        // waiter at once instead of letting the blow play on.
        game.Await(impact, seconds: ending == "runs out" ? 0.5f : 0.02f);

        Assert.Equal(default, camera.Offset);
    }

    [Fact]
    public void Nothing_moves_for_a_player_who_switched_it_off()
    {
        using var game = new TestGame();
        (Camera camera, CameraImpactController impacts) = Rig();
        // The controller already exists, so it has to heed the preference when the impact is
        // played.
        Preferences.SetInt(CameraShakeSettings.PreferenceKey, 0);

        Assert.True(impacts.PlayImpact(blow).IsCompleted);
        Assert.Equal(default, camera.Offset);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_displacement_moves_the_camera_out_and_back_without_zoom(bool isDefault)
    {
        using var game = new TestGame();
        (Camera camera, CameraImpactController impacts) = Rig();
        Task kick = isDefault ? impacts.PlayDefaultDisplacement() : impacts.PlayDisplacement(Vector2.UnitY, 1, 0.05f, 0.2f);
        game.Step(3);
        Assert.NotEqual(default, camera.Offset);
        Assert.Equal(0, camera.Offset.Zoom);

        game.Await(kick, seconds: 1);
        Assert.Equal(default, camera.Offset);
    }

    [Fact]
    public void The_players_camera_glides_away_and_home_while_the_game_is_paused_and_takes_one_order_at_a_time()
    {
        using var game = new TestGame();
        var mount = new SceneObject("mount") { Position = new Vector3(3, 0, 0) };
        PlayerCamera camera = new SceneObject("camera", mount) { LocalPosition = Vector3.UnitY }.Add<PlayerCamera>();
        game.Step();
        // With the scale at zero, the glide can only advance on time that ignores the pause.
        Time.Scale = 0;

        camera.MoveCamera(null, 0.2f);
        // This order comes during the glide and must be dropped; had it counted, the camera would
        // end at home, not at (0, 2, 0).
        camera.ResetCamera(0.2f);
        game.Until(() => !camera.isMoving, seconds: 1);
        Assert.Equal(new Vector3(0, 2, 0), camera.Object.Position);

        camera.ResetCamera(0.2f);
        game.Until(() => !camera.isMoving, seconds: 1);
        // Home is the mount at (3, 0, 0) plus the local offset (0, 1, 0), with the camera attached
        // to it again.
        Assert.Equal((mount, new Vector3(3, 1, 0)), (camera.Object.Parent, camera.Object.Position));
    }

    [Fact]
    public void The_screens_bounds_in_the_world_follow_the_camera_and_are_empty_without_one()
    {
        using var game = new TestGame();
        Assert.Equal(default, ScreenBounds.GetWorldBounds());

        Rig().Item1.Object.Position = new Vector3(4, 1, -10);
        Rect seen = ScreenBounds.GetWorldBounds();
        // Only x and y of the camera matter for the centre, and the view is taller than wide.
        Assert.True(Vector2.Distance(new Vector2(4, 1), seen.Center) < 0.001f && seen.Height > seen.Width);
    }

    /// <summary>
    /// The tests never hand the camera to the controller or to ScreenBounds; the main tag marks it
    /// for them.
    /// </summary>
    private static (Camera, CameraImpactController) Rig() =>
        (new SceneObject("camera") { Tag = Camera.MainTag }.Add<Camera>(), new SceneObject("impacts").Add<CameraImpactController>());
}
