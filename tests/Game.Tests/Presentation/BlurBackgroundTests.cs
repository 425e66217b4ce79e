/*
 * Checks that BlurBackground hides the given roots and panels while BlurBehind takes its picture,
 * and puts them back whether the capture finishes or the overlay closes midway. Both ways of
 * hiding run through both endings.
 */
namespace Game.Tests.Presentation;

public sealed class BlurBackgroundTests
{
    [Theory]
    [InlineData(RevealHideMode.CanvasGroup, false)]
    [InlineData(RevealHideMode.CanvasGroup, true)]
    [InlineData(RevealHideMode.SetActive, false)]
    [InlineData(RevealHideMode.SetActive, true)]
    public void What_is_kept_out_of_the_picture_comes_back_however_the_capture_ends(RevealHideMode mode, bool isCutShort)
    {
        using var game = new TestGame();
        var overlay = new SceneObject("overlay") { Active = false };
        // An alpha other than 1 tells a restored value from one simply reset to full.
        CanvasGroup contents = new SceneObject("contents", overlay).Add<CanvasGroup>(group => group.Alpha = 0.7f);
        var openPanel = new SceneObject("open panel");
        var closedPanel = new SceneObject("closed panel") { Active = false };
        var button = new SceneObject("button") { Active = false };
        BlurBackground blur = overlay.Layer("backdrop").Add<BlurBackground>();
        blur.revealHideMode = mode;
        // The overlay holds the backdrop itself, so hiding it would stop the capture; the warning
        // about revealRoots[0] is expected for it.
        blur.revealRoots = [overlay, contents.Object];
        blur.hidePanels = [openPanel, closedPanel];
        blur.hideButtons = [button];

        overlay.Active = true;
        BlurBehind picture = blur.Object.Get<BlurBehind>()!;
        game.Until(() => picture.Enabled);
        Assert.Equal((false, false), (openPanel.Active, contents.Object.Active && contents.Alpha > 0));
        if (isCutShort)
            overlay.Active = false;
        game.Step();

        // Panels return to their earlier state, so the closed one stays closed, but the button
        // ends up shown although it began hidden.
        Assert.Equal((true, false, true), (openPanel.Active, closedPanel.Active, button.Active));
        Assert.Equal((true, 0.7f, true), (contents.Object.Active, contents.Alpha, contents.Interactable));
        Assert.Equal((!isCutShort, 0.8f), (picture.Enabled, picture.Color.R));
        Assert.StartsWith("BlurBackground: revealRoots[0]", Assert.Single(game.Lines, line => line.Level == LogLevel.Warning).Text);
    }
}
