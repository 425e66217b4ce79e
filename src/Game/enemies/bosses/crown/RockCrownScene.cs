/*
 * Plays the fight through a script of steps and checks that cutting a link undoes its power. The
 * local Cut drives the breaker and its panel by button name and on-screen text, so those must
 * match what the guardian's script shows.
 */
namespace Game;

/// <summary>岩冕君 with all six links: the breaker's panel is cancelled once, and then cuts the horses and the phantom.</summary>
public sealed class RockCrownScene : GuardianScene
{
    private static int Links => ((BossEnemy830008)Boss.UniqueScript).GetActiveLinks().Count;

    protected override void Build()
    {
        const int Breaker = BossEnemy830008.PhantomBreakerItemOid;
        Enter(830008, EnemyLocation.Rock, "神明轰击");
        Picture("all links");
        ReadCard("随从链接");
        // The breaker is first offered at his third preparation, so turns must pass before it can
        // be inspected.
        PlayTurns(2);
        Inspect("幻影破阵符");

        Use(Breaker);
        See("选择要破除的链接", "links");
        Step("think better of it", () => Tap(LinkSelectionPanel.CancelButtonName));
        Check("no link is lost", () => Links == 6 && !World.IsBlocked);
        Pause(2);
        Cut(FollowerLink.GodSummon);
        Check("the horses are dead", () => Links == 5 && Boss.ChildEnemys is []);
        Cut(FollowerLink.Phantom);
        // Cutting the phantom swaps the bombs in hand for other marks, hence five marks and no
        // item among them.
        Check("the hand is full and free of bombs", () =>
            BattleArena.Hand.Count == 5 && BattleArena.Hand.TrueForAll(mark => mark.itemMarkSO is null));
        Finish();

        void Cut(FollowerLink link)
        {
            Use(Breaker);
            Step($"cut {link.Name}", () => Tap($"Link{link.Oid}"));
            See($"移除【{link.Name}】", $"{link.Key} cut");
            Pause(2);
        }
    }
}
