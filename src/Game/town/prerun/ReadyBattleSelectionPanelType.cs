namespace Game;

/// <summary>The choices for a run that have a panel of their own.</summary>
public enum ReadyBattleSelectionPanelType
{
    MarkContainer = 0,
    Spirit = 1,
    MagicScent = 2,
}
