namespace Game;

/// <summary>The feud of the swamp: one of two rivals guards it, and the player gathers the tokens of the other.</summary>
public static class Area3FactionMaterialHelper
{
    public const int PhantomPrinceBossOid = Guardians.PhantomPrince;
    public const int MonkBossOid = Guardians.HolyMonk;
    public const int PhantomPrincessMaterialOid = 300030;
    public const int MonkSongMaterialOid = 300031;

    /// <summary>The tokens that the guardian starts with.</summary>
    public const int BossMaterialBaseCount = 18;
    public const string PhantomPrincessMaterialName = "王子的幻影";
    public const string MonkSongMaterialName = "圣僧的歌颂";
    public const string PhantomPrincessIconAddress = "princess_icon";
    public const string MonkSongIconAddress = "song_icon";

    /// <summary>The token of the player's side; none where neither rival is the land's guardian.</summary>
    public static (int Oid, string Name)? PlayerMaterial =>
        TryBuildSnapshot(GamePlayInfo.CurrentOrNull?.CurrentLocationBossOid ?? 0, null, out Area3FactionMaterialSnapshot feud)
            ? (feud.PlayerMaterialOid, feud.PlayerMaterialName)
            : null;

    public static bool IsArea3BossOid(int oid) => oid is PhantomPrinceBossOid or MonkBossOid;

    /// <summary>True only in the swamp, and while one of the rivals guards it.</summary>
    public static bool TryGetCurrentSnapshot(out Area3FactionMaterialSnapshot snapshot)
    {
        snapshot = default;
        return GamePlayInfo.CurrentOrNull is { CurrentGameData.CurrentLocation: EnemyLocation.Poison } run
            && TryBuildSnapshot(run.CurrentLocationBossOid, run.DungeonInventoryMaterials, out snapshot);
    }

    public static bool TryBuildSnapshot(int currentBossOid, IEnumerable<Item>? materials, out Area3FactionMaterialSnapshot snapshot)
    {
        int songs = GetMaterialCount(materials, MonkSongMaterialOid);
        int phantoms = GetMaterialCount(materials, PhantomPrincessMaterialOid);
        snapshot = currentBossOid switch
        {
            MonkBossOid => new(
                MonkBossOid, PhantomPrinceBossOid, "圣僧", "王子阵营", MonkSongMaterialOid, PhantomPrincessMaterialOid, MonkSongMaterialName,
                PhantomPrincessMaterialName, MonkSongIconAddress, PhantomPrincessIconAddress, BossMaterialBaseCount + songs, phantoms),
            PhantomPrinceBossOid => new(
                PhantomPrinceBossOid, MonkBossOid, "魅影王子", "圣僧阵营", PhantomPrincessMaterialOid, MonkSongMaterialOid,
                PhantomPrincessMaterialName, MonkSongMaterialName, PhantomPrincessIconAddress, MonkSongIconAddress,
                BossMaterialBaseCount + phantoms, songs),
            _ => default,
        };
        return IsArea3BossOid(currentBossOid);
    }

    public static int GetMaterialCount(IEnumerable<Item>? materials, int materialOid) =>
        materials?.Where(item => item?.oid == materialOid).Sum(item => item.num) ?? 0;

    /// <summary>How many of them the run holds.</summary>
    public static int GetMaterialCount(int materialOid) =>
        GetMaterialCount(GamePlayInfo.CurrentOrNull?.DungeonInventoryMaterials, materialOid);
}
