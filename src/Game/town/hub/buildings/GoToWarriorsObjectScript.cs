namespace Game;

/// <summary>The fitting room, in which gear grows.</summary>
public sealed class GoToWarriorsObjectScript : RingBuilding
{
    public override string UnlockRecipeId => "910015";

    protected override string PanelName => TownUIPanels.warriorsChoicePanel;

    protected override TriggerPoint? Story => TriggerPoint.OnEnterWarriorsChoice;
}
