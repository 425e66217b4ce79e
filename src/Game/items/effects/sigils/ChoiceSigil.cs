namespace Game;

/// <summary>Lets the player choose among the blessings of one god. The use ends at once; the choices wait in their queue.</summary>
public abstract class ChoiceSigil(BuffType god, BuffLogicType kind, int choices = 1) : OperationScript
{
    private static GameManager Flow => GameManager.Instance;

    public BuffType God => god;

    public override bool CanUse() =>
        BattleViews.Screen != null && !Flow.IsRunTerminating && Flow.HasSelectableBuffForRequest(god, kind, RogueBuffRarity.Default);

    public override Task DoEffectAsync(ItemUseContext context)
    {
        for (int choice = 0; choice < choices; choice++)
            DungeonInventoryManager.Instance.SaveAfterChoice(Flow.EnqueueBuffSelection(god, kind));
        return Task.CompletedTask;
    }
}
