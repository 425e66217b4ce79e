/*
 * Checks that a listener registered with RogueActionHandler hears an event until it unregisters,
 * and not afterwards. Most tests hand a join, a leave and a cause to AssertHeardUntilLeft, which
 * runs the cause once on each side of the leave. The listeners share one counter. The capacity
 * event is raised directly and keeps its own list, so that the value heard can be checked too.
 */
namespace Game.Tests.Hooks;

public sealed class SubscriptionTests
{
    private const int Potion = 210002;

    /// <summary>
    /// Raised by both kinds of listener. xUnit makes a new instance of the class for each test, so
    /// it starts at zero.
    /// </summary>
    private int calls;

    private static RogueActionHandler Handler => RogueActionHandler.Instance;

    private static DungeonInventoryManager Bag => DungeonInventoryManager.Instance;

    [Fact]
    public void Changes_of_marks_are_heard_until_the_listener_leaves() => AssertHeardUntilLeft(
        () => Handler.RegistMarkChanged(HearAsync), () => Handler.UnRegistMarkChanged(HearAsync),
        () => GameManager.Instance.ChangeMarkEntity(1, [], ColorType.Blue, NumberEffect.Default, 1));

    [Fact]
    public void Obtained_items_are_heard_until_the_listener_leaves() => AssertHeardUntilLeft(
        () => Handler.RegistInventoryItemObtained(HearAsync), () => Handler.UnRegistInventoryItemObtained(HearAsync), ObtainAndAbandon);

    [Fact]
    public void Abandoned_items_are_heard_until_the_listener_leaves() => AssertHeardUntilLeft(
        () => Handler.RegistInventoryItemAbandon(HearAsync), () => Handler.UnRegistInventoryItemAbandon(HearAsync), ObtainAndAbandon);

    [Fact]
    public void Dealt_marks_are_heard_until_the_listener_leaves() => AssertHeardUntilLeft(
        () => Handler.RegistGenerateMistNumber(Hear), () => Handler.UnRegistGenerateMistNumber(Hear), BattleArena.EndTurnAsync);

    [Fact]
    public void Marks_about_to_be_dealt_are_heard_until_the_listener_leaves() => AssertHeardUntilLeft(
        () => Handler.RegistBeforeGenerateMistNumber(Hear), () => Handler.UnRegistBeforeGenerateMistNumber(Hear), BattleArena.EndTurnAsync);

    [Fact]
    public void Changes_of_attack_are_heard_until_the_listener_leaves() => AssertHeardUntilLeft(
        () => Handler.RegistOnPlayerStatusChange(Hear), () => Handler.UnRegistOnPlayerStatusChange(Hear), () =>
        {
            BattleArena.Player.ModifyAttackPower(1);
            return Task.CompletedTask;
        });

    [Fact]
    public void Who_stops_listening_to_the_capacity_hears_no_more_of_it()
    {
        using TestGame game = Fights.Start();
        List<int> heard = [];

        RogueActionHandler.Instance.RegistRogueBuffCapacityChanged(Hear);
        game.Await(GamePlayInfo.OnRogueBuffCapacityChangedEvent.InvokeTriggers(7, 1));
        RogueActionHandler.Instance.UnRegistRogueBuffCapacityChanged(Hear);
        game.Await(GamePlayInfo.OnRogueBuffCapacityChangedEvent.InvokeTriggers(8, 1));

        // The 7 was raised before leaving and the 8 after it, so an 8 in the list would mean that
        // the listener had stayed.
        Assert.Equal([7], heard);

        Task Hear(int graces, int _)
        {
            heard.Add(graces);
            return Task.CompletedTask;
        }
    }

    /// <summary>
    /// Serves the tests of both item events, as one run raises the two of them. The potion has to
    /// be obtained first, because the second step looks it up in the bag.
    /// </summary>
    private static async Task ObtainAndAbandon()
    {
        await Bag.ObtainItemByOid(Potion, 1);
        await Bag.AbandonItem(GamePlayInfo.Current.DungeonInventoryConsumables.Find(held => held.oId == Potion));
    }

    private void AssertHeardUntilLeft(Action join, Action leave, Func<Task> cause)
    {
        using var fight = new Sparring();
        join();
        fight.Game.Await(cause());
        // Asks for some call and not for a number, since one cause may raise its event several
        // times.
        Assert.NotEqual(0, calls);

        leave();
        // Without this reset the calls from before the leave would fail the last check.
        calls = 0;
        fight.Game.Await(cause());
        Assert.Equal(0, calls);
    }

    private void Hear<T>(T _) => calls++;

    private Task HearAsync<T>(T _) => Task.FromResult(++calls);

    /// <summary>
    /// Fits the event that also passes a position. The position is dropped and the generic overload
    /// does the counting.
    /// </summary>
    private Task HearAsync(ItemSO item, Vector3? _) => HearAsync(item);
}
