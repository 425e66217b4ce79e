/*
 * Takes its offer from the game manager's selection instead of the run's own marks, so HasOffer
 * need not look at the run.
 */
namespace Game;

/// <summary>Offers new marks for the run.</summary>
public abstract class LuckyBag(int offered, int picks) : MarkChoiceItem
{
    protected override bool HasOffer => true;

    protected override List<MarkEntity> Offer() => Flow.GetToSelectMarkEntities(offered);

    protected override Task Open(RunningPanelNewCtrl screen, List<MarkEntity> offer) =>
        screen.OpenGetMoreMarksPanel(offer, picks, isAddNumber: true, RunCheckpointReason.MarkChanged);
}
