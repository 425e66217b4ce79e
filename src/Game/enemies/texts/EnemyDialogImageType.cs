namespace KelmoroScript.Config;

/// <summary>What an enemy announces.</summary>
public enum EnemyDialogImageType
{
    Attack = 0,
    DebuffPlayer = 1,
    BuffSelf = 2,
}
