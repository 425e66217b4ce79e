namespace Game;

/// <summary>守财金龟: killed in one blow it drops ten gold more.</summary>
public sealed class Enemy810050() : PerfectKillEnemy($"{Gold}金币")
{
    private const int Gold = 10;

    protected override Task Pay() => EnemyDrops.Gold(this, Gold);
}
