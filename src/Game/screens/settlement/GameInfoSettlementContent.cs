/*
 * Fills the page with four figures, a line on exchanged crystals when there were any, and three
 * blocks of beaten enemies. The numbers come from the current run and its save, while the result
 * tells only how the run ended and how much gold the crystals gave. The exchange line takes its
 * height from the block of normal enemies, so the blocks below keep their places.
 */
namespace Game;

/// <summary>How far the run got, and whom it beat.</summary>
public sealed class GameInfoSettlementContent : SettlementContentUICtrl
{
    protected override string Heading => "这一局";

    protected override void Fill(SettleResult result)
    {
        GameSaveData save = Run.GameSaveData;
        SceneObject figures = Object.Glass("Figures", (60, 160, 960, 170));
        AddFigure(figures, 0, 0, "通关房间数", ClearedRooms(save, result));
        AddFigure(figures, 0, 1, "击杀敌人数", save.KillCount);
        AddFigure(figures, 1, 0, "水晶", Run.CrystalCount);
        AddFigure(figures, 1, 1, "金币", Run.GoldCount);
        float exchangeHeight = AddExchange(result.goldForCrystals);
        // The start moves down by as much as the height shrinks, so the block ends at 806 either
        // way: 352 + 454, or 404 + 402 with the line shown.
        AddKills((60, 352 + exchangeHeight, 960, 454 - exchangeHeight), "小怪", save.KilledNormalEnemies, ItemRarityEnum.Common);
        AddKills((60, 806, 960, 260), "精英", save.KilledEliteEnemies, ItemRarityEnum.Rare);
        AddKills((60, 1066, 960, 254), "守关者", save.KilledBossEnemies, ItemRarityEnum.Legendary);
    }

    /// <summary>Without the room in which the player fell.</summary>
    private static int ClearedRooms(GameSaveData save, SettleResult result)
    {
        // A run that was not won still counts its current room if that room is finished or has
        // produced its rewards. Missing room info matches neither pattern and counts as not
        // cleared.
        bool isThisOneCleared = result.settleType == SettlementTriggerType.Completed
            || GameInfoManager.Instance.getCurrentRoomInfo() is { Finished: true } or { RoomRewardsGenerated: true };
        // Falling in the middle of room 7 gives 6; the lower bound keeps an index of 0 from
        // becoming -1.
        return isThisOneCleared ? save.RoomIndex : Math.Max(0, save.RoomIndex - 1);
    }

    private static void AddFigure(SceneObject figures, int column, int row, string name, int value) => figures.Label(
        name, (56 + 480 * column, 24 + 62 * row, 400, 60), Lettering.Name.OnOneLine.Shrinking, $"{name}: <color=#4FF0A6>{value}</color>");

    /// <summary>Says where the crystals have gone, and answers how much room that took.</summary>
    private float AddExchange(int gold)
    {
        const float Height = 52;
        // Without gold no line is drawn, and the returned 0 leaves the block below at full height.
        if (gold < 1)
            return 0;
        // The crystals are worked back from the gold at the fixed rate, not read from a count of
        // their own.
        Object.Label("Exchange", (60, 342, 960, Height), Ink, $"剩下的{gold * GameManager.CrystalsForOneGold}水晶换成了{gold}金币");
        return Height;
    }

    private static void ShowEnemy(SceneObject cell, KilledEnemyData enemy, ItemRarityEnum frame)
    {
        var head = ItemSlotUIBaseCtrl.AddTo<ItemSlotUIBaseCtrl>(cell, "Head", (44, 8, 104, 104));
        head.InitItemSlot(Sprites.Find(enemy.iconPath ?? ""), frame, enemy.count);
        cell.Label("Name", (0, 115, 192, 41), Ink.At(32), enemy.name ?? "");
        // Falls back to the location value itself when there is no config for it or its name is
        // empty.
        string land = RoomConfigLoader.GetEnemyLocationConfig(enemy.location) is { locationName: { Length: > 0 } named }
            ? named
            : $"{enemy.location}";
        ConfigureSettlementLongPress(head.Object, () => LongPressButton.Explain(enemy.name ?? "", $"击杀数量：{enemy.count}\n出现于：{land}"));
    }

    private void AddKills(Zone block, string heading, List<KilledEnemyData> kills, ItemRarityEnum frame) => AddGrid(
        "Kills", AddBlockHeading(block, heading), columns: 5, rowHeight: 156, kills, (cell, enemy) => ShowEnemy(cell, enemy, frame));
}
