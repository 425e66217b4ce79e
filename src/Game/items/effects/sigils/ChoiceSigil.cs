namespace Game;

/// <summary>Lets the player choose among the blessings of one god. The use ends at once; the choices wait in their queue.</summary>
public abstract class ChoiceSigil(BuffType god, BuffLogicType kind, int choices = 1) : OperationScript
{
    private static GameManager Flow => GameManager.Instance;

    public BuffType God => god;

    private bool CanGodAnswer => Flow.HasSelectableBuffForRequest(god, kind, RogueBuffRarity.Default);

    public override bool CanUse() => BattleViews.Screen != null && !Flow.IsRunTerminating && CanGodAnswer;

    public override Task DoEffectAsync(ItemUseContext context)
    {
        // A spirit or a prayer uses it whoever is in the run; then any god stands in for one who has nothing to give.
        BuffType answering = CanGodAnswer ? god : BuffType.DEFAULT;
        for (int choice = 0; choice < choices; choice++)
            DungeonInventoryManager.Instance.SaveAfterChoice(Flow.EnqueueBuffSelection(answering, kind));
        return Task.CompletedTask;
    }
}
