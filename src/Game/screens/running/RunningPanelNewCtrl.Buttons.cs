namespace Game;

// For those who take the screen's buttons away from the player for a while.
public sealed partial class RunningPanelNewCtrl
{
    /// <summary>The name may be in any case; one that no button has does nothing.</summary>
    public void SetButtonInteractable(string buttonName, bool interactable)
    {
        switch (buttonName.ToLowerInvariant())
        {
            case "menu":
                menuBtn.Interactable = interactable;
                break;
            case "drawpile":
                openDrawPileBtn.Interactable = interactable;
                break;
            case "refreshhand":
                SetRefreshButtonInteractable(interactable);
                break;
            case "endturn":
                ApplyEndTurnButtonInteractable(interactable);
                break;
        }
    }

    public void SetAllButtonsInteractable(bool interactable)
    {
        menuBtn.Interactable = interactable;
        openDrawPileBtn.Interactable = interactable;
        SetRefreshButtonInteractable(interactable);
        ApplyEndTurnButtonInteractable(interactable);
    }
}
