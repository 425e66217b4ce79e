namespace Game;

/// <summary>A stretch of road: so many pieces, each drawn from a pool.</summary>
public sealed class LandsGroupModel
{
    public string name = "";
    public int minNumbLands = 1;
    public List<Template> corespondLandPrefabPools = [];

    public int totalLandsNums { get => minNumbLands; set => minNumbLands = Math.Max(1, value); }

    public List<Template> getScriptLand() =>
        [.. Enumerable.Range(0, minNumbLands).Select(_ => Chance.Rules.Pick(corespondLandPrefabPools))];
}
