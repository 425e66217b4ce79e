/*
 * Offers five deletion candidates in the panel that the lucky bags also use, here with isAddNumber
 * false. One mark in the run allows the use, even if it cannot be modified.
 */
namespace Game;

/// <summary>瓶底裂缝: one mark leaves the run.</summary>
public sealed class SmallBottomlessPit : MarkChoiceItem
{
    private const int Offered = 5;

    protected override bool HasOffer => GamePlayInfo.Current.RunMarkEntities.Count > 0;

    protected override List<MarkEntity> Offer() => Flow.GetToDeleteMarkEntities(Offered);

    protected override Task Open(RunningPanelNewCtrl screen, List<MarkEntity> offer) =>
        screen.OpenGetMoreMarksPanel(offer, selectCountMax: 1, isAddNumber: false, RunCheckpointReason.MarkChanged);
}
