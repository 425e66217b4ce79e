namespace Game;

/// <summary>魅影王子: hidden marks, bombs in the hand, and a step that costs attack.</summary>
public sealed class PhantomPrinceScene : GuardianScene
{
    protected override void Build()
    {
        Enter(830004, EnemyLocation.Poison, "炸弹植入");
        Pause(2);
        Picture("hidden marks");
        ReadCard("破阵法");
        Attack();
        See("优雅一击", "a step lands");
        AwaitTurn();
        Finish();
        Check("the marks show again", () => GamePlayInfo.Current.MarkHideProbability == 0);
    }
}
