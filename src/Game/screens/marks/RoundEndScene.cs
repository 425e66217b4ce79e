/*
 * Plays one fight from a refresh of the hand through the end of a turn to the next hand, with
 * checks and pictures between. The constants are the uids of five marks, each set up for one way
 * of leaving or staying. Each step builds on the state left by those before it: the slots are
 * filled only after the refresh has landed, and the turn ends only once they are full.
 */
namespace Game;

/// <summary>The ways in which marks come and go in a real fight: refreshed, blown up, paid for, overloaded and folded away.</summary>
public sealed class RoundEndScene : RunningScene
{
    private const int Bomb = 1, Overloaded = 2, Plain = 3, Gold = 4, Raised = 5;

    private static bool IsFolding => !DraggableMarkCtrl.IsInteractionEnabled;

    protected override void Build()
    {
        List<MarkEntity> marks = BattleArena.Marks(Bomb, Overloaded, Plain, Gold, Raised);
        marks.ForEach(mark => mark.colorType = (ColorType)(mark.uid % 3));
        // The list starts at 0 and the uids at 1, hence the subtraction.
        marks[Bomb - 1].numberType = [NumberType.Boom];
        marks[Gold - 1].numberEffect = NumberEffect.Gold;
        StartFight(
            new BattlePlan { Room = 7, EnemyOid = 830001, Marks = marks, AttackPower = 1, HealthPoints = 500, Energy = 5 },
            MarkDeckService.RefreshRecipe, MarkDeckService.OverloadRecipe);

        // Forgotten, not awaited, so that the picture below catches the marks in flight.
        Step("refresh two", () => Screen.RefreshHandByEffectAsync([Plain, Gold]).Forget());
        Pause(0.58f);
        Picture("refreshed");
        Until("they have landed", () => !Screen.IsRefreshingHand);
        // The place has a tolerance of 0.01, but rotation and scale are compared exactly: a
        // remainder of the animation in either would fail.
        Check("each lies upright in its place", () => BattleArena.Hand.All(mark =>
            Deck.TryGetHandDefaultPosition(mark.uid, out Vector3 place) && Vector3.Distance(mark.Object.Position, place) < 0.01f
            && mark.Object.LocalRotation == 0 && mark.Object.LocalScale == Deck.OriginalMarkScale));

        Step("fill the slots", () =>
        {
            BattleArena.Slot(Bomb, 0);
            BattleArena.Slot(Overloaded, 1, selfDestructs: true);
            BattleArena.Slot(Plain, 2);
            Deck.AddRuntimeValueModifier("scene", Deck.GetMistNumber(Raised), 3);
        });
        Pause(0.8f);
        Picture("ready");
        EndTurn();
        // Slot 2 holds the plain mark, so that is the one whose boom must stay false now that the
        // turn has ended.
        Step("tap a self-destruct button too late", () => Tap("SelfDestruct2"));
        Check("nothing is armed by it", () => !Deck.GetMistNumber(Plain)!.boom);
        Until("the bomb goes", () => Deck.FindMarkByUid(Bomb) is null);
        Pause(0.3f);
        Picture("the bomb dissolves");

        Step("hold a mark of the hand", () => ScreenScene.Press(Deck.GetMarkObject(Raised)!));
        Until("the rest fold", () => IsFolding);
        // Checked before the release, so it is the fold and not the lifted finger that must have
        // ended the drag.
        Check("the finger has lost its mark", () => DraggableMarkCtrl.ActiveDragger == null);
        Step("let go", ScreenScene.Release);
        Pause(0.36f);
        Picture("fog and cracks");
        Pause(0.6f);
        Picture("into the bottle");
        Until("the next hand waits", () => BattleArena.Battle.IsWaitingForPlayer);
        // The bomb and the overloaded mark are the two that are gone. The uids are sorted first,
        // so the order of the hand doesn't matter.
        Check("two marks are missing from it", () =>
            BattleArena.Hand.Select(mark => mark.uid).Order().SequenceEqual([Plain, Gold, Raised]));
        Picture("a short hand");
    }
}
