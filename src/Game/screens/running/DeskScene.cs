/*
 * Throws the camera about during a fight to picture the desk under strain, then follows the weapon
 * as it is put away and brought back. The hand is put away before the weapon, and each picture is
 * timed against the movement started just before it.
 */
namespace Game;

/// <summary>The desk under the hardest blows, and on its way behind the board and back.</summary>
public sealed class DeskScene : RunningScene
{
    private static BattleEffectController Presenter => BattleEffectController.Instance;

    protected override void Build()
    {
        StartFight(new BattlePlan { Room = 9 });
        Jolt("to the left", new CameraOffset(new Vector2(-1.6f, 0.9f), Roll: 2.4f, Zoom: 0.75f));
        Jolt("downwards", new CameraOffset(new Vector2(0.5f, -1.8f), Roll: 2.7f, Zoom: 0.82f));
        Jolt("back", default);
        Step("put the hand away", () => Deck.EndRoundAsync());
        Step("put the weapon away", () =>
        {
            Screen.SetEndTurnButtonVisible(false, animateOnShow: false);
            // Not awaited, so the picture a quarter of a second later catches the weapon on its
            // way down.
            Presenter.HideWeaponAsync().Forget();
        });
        Pause(0.25f);
        Picture("sinking");
        Pause(0.5f);
        // Checked 0.75 seconds after the start, when the desk should have followed the weapon out
        // of sight.
        Check("the plate has sunk with it", () => Screen.attackPlate.Object.Position.Y < -14);
        Picture("between fights");
        Step("take it up again", () => Presenter.ShowWeaponAsync());
    }

    private void Jolt(string where, CameraOffset offset)
    {
        Step($"throw the camera {where}", () => Camera.Main!.Offset = offset);
        Pause(0.1f);
        Picture($"thrown {where}");
    }
}
