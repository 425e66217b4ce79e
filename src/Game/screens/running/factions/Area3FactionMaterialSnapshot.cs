namespace Game;

/// <summary>How the feud of the swamp stands: the guardian's side and the player's.</summary>
public readonly record struct Area3FactionMaterialSnapshot(
    int BossOid, int PlayerFactionBossOid, string BossFactionName, string PlayerFactionName, int BossMaterialOid, int PlayerMaterialOid,
    string BossMaterialName, string PlayerMaterialName, string BossMaterialIconAddress, string PlayerMaterialIconAddress,
    int BossMaterialCount, int PlayerMaterialCount)
{
    public string BossHeadAddress => $"EnemyHead-{BossOid}";

    public string PlayerFactionHeadAddress => $"EnemyHead-{PlayerFactionBossOid}";

    /// <summary>The tokens of that kind, whichever side has them.</summary>
    public int CountOf(int materialOid) => materialOid == PlayerMaterialOid ? PlayerMaterialCount : BossMaterialCount;
}
