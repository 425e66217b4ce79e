namespace Game;

/// <summary>织网老祖: the brood grows, is blown up by her and by the dynamite, and a web holds a slot's colour.</summary>
public sealed class SpiderMotherScene : GuardianScene
{
    protected override void Build()
    {
        const int Dynamite = 220014;
        Enter(830006, EnemyLocation.Spider, "蛛群召唤");
        // She opens with the web or with the charge, and has done both after three turns.
        for (int turn = 1; turn <= 3; turn++)
        {
            Pause(1);
            Picture($"turn {turn}");
            if (turn == 3)
                Inspect("毒液治疗药水");
            Step("slot a number", () => Drag(BattleArena.Hand.MaxBy(mark => mark.finalValue)!, Slots.First()));
            PlayTurns(1);
        }
        Pause(1);
        Picture("turn 4");
        ReadCard("蛛群召唤");
        Use(Dynamite);
        See("洞穴已炸毁", "dynamite");
        Check("the brood is gone", () => Boss.ChildEnemys is []);
        Pause(2);
        PlayTurns(1);
        Check("only one spider follows", () => Boss.ChildEnemys.Count == 1);
        Finish();
    }
}
