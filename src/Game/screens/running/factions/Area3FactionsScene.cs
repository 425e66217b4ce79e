/*
 * Plays a swamp fight with the prince set as guardian before it starts, and follows the token
 * display through it. IsRevealing looks for the overlay by name, so the steps can wait for the
 * reveal and later prove that it does not come back.
 */
namespace Game;

/// <summary>The first fight in the swamp: the rivals are revealed, a mask pays a token, and the display explains itself.</summary>
public sealed class Area3FactionsScene : RunningScene
{
    private static Area3FactionVsHud Hud => Screen.area3FactionHud;

    private static bool IsRevealing => App.Current.Scenes.Find(Area3FactionReveal.OverlayName) != null;

    protected override void Build()
    {
        Step("enter the swamp", () => BattleArena.StartAsync(new BattlePlan
        {
            Room = 15,
            EnemyOid = 810031,
            HealthPoints = 500,
            AttackPower = 1e6f,
            BeforeFight = () => GamePlayInfo.Current.CurrentLocationBossOid = Area3FactionMaterialHelper.PhantomPrinceBossOid,
        }).Forget());
        Until("the rivals are shown", () => IsRevealing);
        Pause(1);
        Picture("the rivals");
        Until("the fight begins", () => BattleArena.Battle.IsWaitingForPlayer);
        // The guardian's 18 base tokens plus no phantoms held, against no songs.
        Check("the prince leads", () => !IsRevealing && (Hud.monkCount.Text, Hud.princeCount.Text) == ("×0", "×18"));
        EndTurn();
        Until("the mask pays a song", () => Hud.monkCount.Text == "×1");
        Pause(0.8f);
        Picture("a token flies");
        // A second reveal also ends the wait, so the check below fails at once instead of the wait
        // running on.
        Until("the next turn opens without a second reveal", () => BattleArena.Battle.IsWaitingForPlayer || IsRevealing);
        Check("it wears the other face", () => !IsRevealing && BattleArena.Enemy.BasicData.enemyName == "哀面伶");
        Step("hold the display", () => Hold(Hud.group));
        Picture("explained");
        Step("let go", LetGo);
    }
}
