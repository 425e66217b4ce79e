namespace Persistence.Save;

/// <summary>Allowances that no part of the game draws on at present.</summary>
public sealed class SaveData : ISaveObject
{
    public int Energy = 5;
    public int remainDrawCard = 30;
    public string limitBoughtInfo = "000";
}
