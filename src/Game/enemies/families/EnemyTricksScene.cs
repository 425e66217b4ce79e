/*
 * Runs a list of fights one after another, each opened by Meet with a given enemy, a number of
 * turns to let pass and a picture at the end. Some steps between them act on the fight just
 * opened, so their order matters. The last fight is played on until it is won.
 */
namespace Game;

/// <summary>One enemy of each family in a real fight: what it lays on the slots, the marks and the ground before it.</summary>
public sealed class EnemyTricksScene : RunningScene
{
    private static List<SubChildEnemy> Children => BattleArena.Enemy.ChildEnemys;

    protected override void Build()
    {
        Meet(810066, "a barred slot");
        Step("hold the seal", () => Hold("Attacks1"));
        Picture("a barred slot, explained");
        Step("let go", LetGo);
        Meet(810064, "hidden marks");
        Meet(810042, "a cloud", turns: 1);
        Meet(820007, "a spell of colours");
        Meet(820008, "three heads", turns: 2);
        Meet(820023, "a purse");
        Meet(820023, "a debt", turns: 5);
        // A purse of 200 less six steps of 50, one step more than the five turns ended above.
        Check("its coin tells the debt", () => BattleArena.Enemy.Object.GetAllInChildren<Label>().Exists(count => count.Text == "-100"));
        Meet(820030, "a follower with horses");
        Meet(810057, "dirt spiders");
        Meet(820004, "books", turns: 4);
        Step("aim at the second book", () => Tap(Children[1].iconRenderer!));
        Check("it is the target", () => BattleArena.Enemy.GetTargetChild() == Children[1]);
        Pause(0.5f);
        Picture("another book is aimed at");

        Meet(810046, "an egg");
        // Meet starts the player with an attack of 0, so the kill needs this before the turn ends.
        Step("arm a deadly blow", () => Player.attackPower = 1e6f);
        EndTurn();
        // Looks for a flying drop icon with the diluted venom's sprite, the visible sign of the
        // death rattle.
        Until("venom bursts out", () => App.Current.Scenes.FindAll<SpriteRenderer>()
            .Exists(icon => icon.Name == ObjectFlyAnimator.DropName && icon.Sprite!.Name == $"item/{Venom.DilutedOid}"));
        Pause(0.6f);
        Picture("a death rattle");
        Until("the fight is won", () => BattleArena.IsWon);
    }

    private void Meet(int oid, string trick, int turns = 0)
    {
        // The first room of the enemy's zone: with 10 rooms to a zone, location 2 would give 21.
        int room = (int)EnemyCard.All.First(card => card.Id == oid).Record.location * RoomConfigLoader.RoomsPerZone + 1;
        StartFight(new BattlePlan { Room = room, EnemyOid = oid, HealthPoints = 999, AttackPower = 0 });
        for (int turn = 0; turn < turns; turn++)
            Step("let it act", BattleArena.EndTurnAsync);
        Pause(0.5f);
        Picture(trick);
    }
}
