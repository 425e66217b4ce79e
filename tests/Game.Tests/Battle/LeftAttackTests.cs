/*
 * Leaves the run at 30 moments of an attack, after 0, 16, 32 and so on up to 464 steps, each in a
 * new game.
 */
namespace Game.Tests.Battle;

public sealed class LeftAttackTests
{
    private const int MomentsOfAnAttack = 30, FramesBetween = 16;

    [Fact]
    public void A_run_can_be_left_at_any_moment_of_an_attack()
    {
        for (int moment = 0; moment < MomentsOfAnAttack; moment++)
        {
            using TestGame game = Fights.Start(Fights.Plain with { HasViews = true, Blessings = [530000, 530011, 530016, 530078, 530089] });
            BattleArena.Slot(5, 0);
            GameManager.Instance.AttackEnemy();
            game.Step(moment * FramesBetween);
            game.Load(nameof(SceneName.MyRoomScene));
            // Gives whatever the attack left running time to fail in the new scene.
            game.Step(120);
        }
    }
}
