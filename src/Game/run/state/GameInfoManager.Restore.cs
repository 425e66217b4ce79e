/*
 * Brings a saved run back in two stages. RestoreGameData rereads the save, loads assets, copies
 * the saved values into the run model, builds the current room from its saved card and lays the
 * saved room and shop state over it. RestoreBuff comes later and turns the saved blessing records
 * into live blessings. The restoring flag is still up when RestoreGameData succeeds; ending the
 * restore is left to a later call of CompleteDungeonRunRestore.
 */
namespace KelmoroScript.SceneSystem;

// Rebuilding a run from its save.
public sealed partial class GameInfoManager
{
    /// <summary>
    /// Saves up to and including this version have their room cards checked by
    /// SavedRoomCardsStillHold; from 5 on they are taken as they are.
    /// </summary>
    private const int LastSchemaWithOldRoomCards = 4;

    /// <summary>
    /// Rebuilds the model and the current room from what the file holds now, whatever was played since it was read last.
    /// The blessings follow with <see cref="RestoreBuff"/>, once the player stands.
    /// </summary>
    public async Task RestoreGameData()
    {
        try
        {
            ReadSavedRunAnew();
            // Raised only now, because the reset inside ReadSavedRunAnew lowers it. While it is
            // up, GenerateRoomChoices leaves the event offer tally alone.
            IsRestoringDungeonRun = true;
            await LoadRunAssets();
            // CardOf falls back to the kind's name, so an empty DisplayName marks a card that was
            // never built.
            if (string.IsNullOrEmpty(Save.CurrentRoomSelectParam.DisplayName))
            {
                Log.Warning("[GameInfoManager] 存档中的 CurrentRoomSelectParam 缺失或从未构建，按 NORMAL 房重建兜底。");
                Save.CurrentRoomSelectParam = BuildFirstRoomParam();
            }
            // The model must come before the room, since drawing cards reads crystals and
            // consumables in TradeWeight. The saved room state must come after it, since
            // GenerateCurrentRoomData resets the room and draws new cards.
            RestoreModel();
            GenerateCurrentRoomData(Save.CurrentRoomSelectParam);
            ApplySavedRoomRuntimeToCurrentRoom();
            ApplySavedShopRuntime();
        }
        catch (Exception failure)
        {
            // If the flag stayed up after a failure, later draws would skip their event offer
            // tally.
            CompleteDungeonRunRestore();
            Log.Error($"[GameInfoManager] RestoreGameData failed: {failure}");
            throw;
        }
    }

    /// <summary>Gives the saved blessings back. Must follow the player's own restore, whose values an old save corrects.</summary>
    public void RestoreBuff()
    {
        using IDisposable quiet = GameSaveData.SuppressAutoCheckpoints();
        Run.RebuildPrayerBuffHistory();
        long highestId = Save.SelectedGraceBuffs.Concat(Save.SelectedDivineBuffs).Concat(Save.SelectedPrayerBuffs)
            .Select(record => record.InstanceId).DefaultIfEmpty().Max();
        // New ids must lie above every saved one: with a counter of 5 and saved ids 3 and 8 the
        // next is 9. Without records the highest counts as 0.
        Save.NextBuffInstanceId = Run.NextBuffInstanceId = Math.Max(Run.NextBuffInstanceId, highestId + 1);
        RestoreBuffs(BuffLogicType.GraceBuff, Save.SelectedGraceBuffs);
        RestoreBuffs(BuffLogicType.DivineBuff, Save.SelectedDivineBuffs);
        // Raised last, because RestoreBuffs hands the old version to the migration of each
        // blessing. Max keeps a newer version from being lowered.
        Save.SaveSchemaVersion = Math.Max(Save.SaveSchemaVersion, LegacyBuffSaveMigration.MigratedSchemaVersion);
    }

    private void ReadSavedRunAnew()
    {
        ResetRunModel();
        // Thrown before AllowWriting, so this path does not open a save for writing when no run
        // was read.
        if (Save.IsNewGame)
            throw new InvalidOperationException("No saved run could be read.");
        Save.AllowWriting();
        Data.CurrentLocation = GameLoadManager.calculateCurrentLocation(Save.CurrentLocationBossOid, Save.RoomIndex);
    }

    private void RestoreBuffs(BuffLogicType kind, List<Buff> records)
    {
        RogueManager.NormalizeSavedBuffOrder(records);
        // Blessings the run already holds are skipped, so calling RestoreBuff again does not add
        // them twice.
        HashSet<(int, long)> owned = [.. Run.OwnedBuffs.Select(buff => (buff.oId, buff.InstanceId))];
        // A copy: the bar may report its order while it fills.
        foreach (Buff record in records.ToList())
        {
            if (owned.Contains((record.Oid, record.InstanceId)))
                continue;
            // A record that yields no blessing, or one of the other kind, is passed over and stays
            // in the list; the rest are still restored.
            if (RogueBuffBase.FromRecord(record) is not { } buff || buff.rogueLogicType != kind)
            {
                Log.Warning($"[GameInfoManager] Skipped the saved blessing {record.Oid}, which is no {kind} of this game");
                continue;
            }
            RogueManager.Instance.RestoreRogueBuff(buff);
            // Keeps the record and the live blessing under one id, which the check against the
            // owned ones relies on.
            record.InstanceId = buff.InstanceId;
            LegacyBuffSaveMigration.MigrateIfNeeded(buff, Save.SaveSchemaVersion);
        }
    }

    private void RestoreModel()
    {
        Save.CurrentLocationBossOid = NormalizeCurrentLocationBossOid(Save.CurrentLocationBossOid, Data.CurrentLocation);
        Run.CurrentLocationBossOid = Save.CurrentLocationBossOid;
        Run.DungeonInventoryConsumables = Save.UnusedConsumables;
        Run.HasPlayedArea3FactionReveal = Save.HasPlayedArea3FactionReveal;
        Run.DungeonInventoryMaterials = Save.UnusedMaterials;
        Run.RestoreShopDiscountSources(Save.ShopDiscountSources);
        Run.RestoreSpirits(Save.SelectSpiritSos);
        Run.TempCurrentRoomMarkEntities = Save.TempCurrentRoomMarkEntities;
        Run.MarkContainerSo = Save.MarkContainerSo;
        // Only null falls back to the container's marks; an empty list is taken over as it is.
        if (Save.RunMarkEntities is { } marks)
            Run.RunMarkEntities = marks;
        else
            Run.ResetRunMarkEntitiesFromSelectedContainer();
        Run.GoldCount = Save.GoldCount;
        Run.RestoreCrystalBalance(Save.CrystalCount);
        Run.SerializedColorData = Save.ColorCounters;
        Run.SerializedNumberEffectCounters = Save.NumberEffectCounters;
        Run.DungeonInventoryConsumableUsage = Save.ConsumableUsage;
        Run.IsFirstTimeEnterDungeon = false;
        Run.NextBuffInstanceId = Save.NextBuffInstanceId;
    }

    private void ApplySavedRoomRuntimeToCurrentRoom()
    {
        if (Save.CurrentRoomRuntime is { } saved)
        {
            // State from another room is dropped, and the combat map with it. An index of 0 names
            // no room and is let through.
            if (saved.roomIndex > 0 && saved.roomIndex != Save.RoomIndex)
                return;
            saved.ApplyTo(Room);
            // Otherwise the cards just drawn by GenerateCurrentRoomData remain, as for a save of
            // version 4 whose next room is the fifth of its zone.
            if (saved.toChooseRoomCategoryList.Count > 0 && SavedRoomCardsStillHold())
                Room.ToChooseRoomCategoryList = [.. saved.toChooseRoomCategoryList];
        }
        Room.CombatMap = Save.CurrentCombatMap;
    }

    private void ApplySavedShopRuntime()
    {
        if (Save.ShopRuntime is { } saved && App.Current.Scenes.Find<DungeonShopManager>(includeInactive: true) is { } shop)
            shop.RestoreShopRuntime(saved);
    }

    // Old saves had other rules for the fifth room of a zone and for the rooms of a fixed kind.
    private bool SavedRoomCardsStillHold() =>
        Save.SaveSchemaVersion > LastSchemaWithOldRoomCards
        || RoomConfigLoader.GetRoomInZone(Save.RoomIndex + 1) != 5 && RoomConfigLoader.GetSpecifiedRoomType(Save.RoomIndex + 1) is null;
}
