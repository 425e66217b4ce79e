namespace Game;

/// <summary>镇瓶石王: one slot, one enormous blow.</summary>
public sealed class StoneKingScene : GuardianScene
{
    protected override void Build()
    {
        Enter(830009, EnemyLocation.Rock, "普通攻击");
        PlayTurns(1);
        Finish();
    }
}
