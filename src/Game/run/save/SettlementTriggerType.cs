namespace KelmoroScript.Model;

/// <summary>How a run ends.</summary>
public enum SettlementTriggerType
{
    Death = 1,
    Completed = 2,
}
