/*
 * Plays the lane run from start to gate as a chain of steps, each waiting for a state that the one
 * before brings about. Input goes through the finger, as a player's would, except that the attack
 * power is raised directly to shorten the fight.
 */
using Engine.Testing;
using WeaponDamage;

namespace Game;

/// <summary>Down the road: a swipe, marks, shots at an enemy, a blessing, and the gate at its end.</summary>
public sealed class RoadScene : StepScene
{
    protected override string SceneName => LaneScenes.LaneRun;

    private static PlayerMoveController Move => PlayerMoveController.Instance;

    protected override void Build()
    {
        Until("the runner stands on the road", () => PlayerMoveController.InstanceOrNull is { isGrounded: true });
        Check("the camera sits on its mount", () => Camera.Main!.Object.Parent == PlayerManager.Instance.PlayerCameraTransform);
        // Two swipes are made, yet the check below expects the runner just one lane width from the
        // middle.
        Swipe(1);
        Swipe(1);
        Until("it lands in the right lane", () => Move.isGrounded && Move.rb.Object.Position.X == RoadPieces.LaneWidth, 1);
        Pause(1);
        Picture("road 1, marks ahead");
        // The run starts with an attack power of 5, so anything above it shows that the mark took
        // effect.
        Until("a mark is picked up", () => MagicManager.Instance.StoredElements.Count == 1 && BattleArena.Player.attackPower > 5);
        Until("a shot flies", () => App.Current.Scenes.Find<RangeAttackWeapon>() != null);
        Pause(0.1f);
        Picture("road 2, shooting");
        Step("grow stronger", () => BattleArena.Player.attackPower = 200);
        Until("the enemy falls and pays", () => GamePlayInfo.Current.CrystalCount > 0, 2);
        Swipe(-1);
        Swipe(-1);
        Until("a seal opens the choice of a blessing", () => App.Current.Scenes.Find<RunningChooseBuffPanelUICtrl>() != null, 10);
        Pause(2);
        Picture("road 3, a blessing");
        Step("take one", async () =>
        {
            // The auto player acts once a frame for as long as the choice blocks the world, and
            // stops when that is lifted.
            for (var player = new AutoPlayer(Finger, fights: 1, isStrong: false); World.IsBlocked; await Time.NextFrame())
                player.Step();
        });
        Until("the gate leads to the boss", () => BossManager.Instance.GameBoard != null);
    }

    private void Swipe(int side) => Step(side > 0 ? "swipe right" : "swipe left", () =>
    {
        SceneObject area = App.Current.Scenes.Find(LaneHud.SwipeArea)!;
        // The drag ends a quarter of the screen's width to the side: on a width of 1200, 300 to
        // the right for 1 and 300 to the left for -1.
        Finger.Drag(area, () => area.ToScreen() + side * App.Current.Screen.Width / 4f * Vector2.UnitX);
    });
}
