namespace Game;

/// <summary>The two tricks of the phantom masters: marks that come up hidden, and bombs in the bottle.</summary>
public static class Phantoms
{
    public const int BombMarkOid = 220011;
    public const int BombCount = 5;
    public const float UsualHideChance = 0.66f;

    /// <summary>Holds until it is lifted or the enemy has left.</summary>
    public static void HideMarks(EnemyUniqueScriptBase enemy, float chance)
    {
        GamePlayInfo run = GamePlayInfo.Current;
        run.MarkHideProbability = chance;
        enemy.WhenGone(() => run.MarkHideProbability = 0);
    }

    public static void ShowMarks() => GamePlayInfo.Current.MarkHideProbability = 0;

    /// <summary>Shuffles the bombs into the deck for the rest of the run, and answers with their uids.</summary>
    public static List<int> PlantBombs(EnemyUniqueScriptBase enemy)
    {
        string planter = enemy.GetType().Name;
        if (AddressableResourceLoader<ItemSO>.Instance.GetResource(BombMarkOid) is not { } bomb)
        {
            Log.Warning($"[{planter}] 无法加载爆炸弹 OID: {BombMarkOid}");
            return [];
        }
        GameManager flow = GameManager.Instance;
        List<MarkEntity> bombs = [.. Enumerable.Range(0, BombCount).Select(_ => flow.CreateSessionItemMark(bomb))];
        bombs.ForEach(flow.AddToGameContainer);
        EnemyDrops.FlyToBottle(enemy, BombMarkOid, BombCount).Forget();
        Log.Info($"[{planter}] 炸弹植入：塞入{BombCount}个爆炸弹到玩家容器");
        return bombs.ConvertAll(mark => mark.uid);
    }
}
