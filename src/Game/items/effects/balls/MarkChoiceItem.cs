namespace Game;

/// <summary>Opens a panel in which the player picks marks. The use ends at once; the battle and the next save wait for the pick.</summary>
public abstract class MarkChoiceItem : OperationScript
{
    /// <summary>How many of the run's marks a ball offers.</summary>
    private const int BallOffer = 7;

    protected static GameManager Flow => GameManager.Instance;

    protected virtual bool HasOffer => MarksToChange.Count > 0;

    private List<MarkEntity> MarksToChange =>
        GamePlayInfo.Current.RunMarkEntities.FindAll(mark => MarkModificationPolicy.CanModify(mark) && Changes(mark));

    public override bool CanUse() => BattleViews.Screen is { CanOpenMarkPanel: true } && HasOffer;

    public sealed override Task DoEffectAsync(ItemUseContext context)
    {
        if (BattleViews.Screen is { } screen)
            DungeonInventoryManager.Instance.SaveAfterChoice(Open(screen, Offer()));
        return Task.CompletedTask;
    }

    /// <summary>At least one of them is changed by the ball.</summary>
    protected virtual List<MarkEntity> Offer()
    {
        List<MarkEntity> offer = Flow.GetModifiableNumberMarks(BallOffer);
        if (!offer.Exists(Changes))
            offer[^1] = Chance.Rules.Pick(MarksToChange);
        return offer;
    }

    protected virtual bool Changes(MarkEntity mark) => true;

    /// <summary>Ends when the player has picked.</summary>
    protected abstract Task Open(RunningPanelNewCtrl screen, List<MarkEntity> offer);
}
