namespace Game.Tests.Presentation;

public sealed class CameraImpactTests
{
    private static readonly CameraImpactPreset blow =
        CameraImpactPreset.Create(shake: (0.4f, 0.1f, 20), kick: (Vector2.UnitX, 1, 0, 0.3f), zoom: 0.5f);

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
        game.Await(impact, seconds: ending == "runs out" ? 0.5f : 0.02f);

        Assert.Equal(default, camera.Offset);
    }

    [Fact]
    public void Nothing_moves_for_a_player_who_switched_it_off()
    {
        using var game = new TestGame();
        (Camera camera, CameraImpactController impacts) = Rig();
        Preferences.SetInt(CameraShakeSettings.PreferenceKey, 0);

        Assert.True(impacts.PlayImpact(blow).IsCompleted);
        Assert.Equal(default, camera.Offset);
    }

    private static (Camera, CameraImpactController) Rig() =>
        (new SceneObject("camera") { Tag = Camera.MainTag }.Add<Camera>(), new SceneObject("impacts").Add<CameraImpactController>());
}
