/*
 * Snapshots are dictionaries from a kind of thing to one line of text, so two moments can be
 * compared without knowing the types behind them. The static methods read the live singletons and
 * services: one for the run, one that starts from it and adds the passing state of a fight, and
 * one for the town. They all write through Note and NoteAll. DifferencesTo is called on the
 * earlier snapshot with the later one as argument, and it passes over a kind that either lacks, so
 * leaving a line out means "not comparable now", while an empty line means "none".
 */
namespace Game;

/// <summary>What the player has at one moment, read from the live game and never from a save: a line for each kind of thing.</summary>
public sealed class Holdings
{
    /// <summary>How much room there is for items and blessings.</summary>
    public const string Places = "places";

    /// <summary>
    /// Shared with callers so that they can name this line to Without.
    /// </summary>
    public const string Blessings = "blessings";

    /// <summary>
    /// Not readonly, because Without fills it through an object initializer.
    /// </summary>
    private Dictionary<string, string> lines = [];

    /// <summary>With what the room still offers: a thing that is both taken and on offer would be doubled.</summary>
    public static Holdings OfRun()
    {
        GamePlayInfo run = GamePlayInfo.Current;
        var holdings = new Holdings();
        holdings.Note("settled", run.GameSaveData.HasPendingSettlementReward);
        // Once the run awaits its settlement only this one line is given, so a comparison with an
        // earlier snapshot reports "settled: False became True" and not each thing that the
        // settlement takes or moves.
        if (run.GameSaveData.HasPendingSettlementReward)
            return holdings;
        holdings.Note("room", run.GameSaveData.RoomIndex);
        holdings.Note("gold", run.GoldCount);
        holdings.Note("crystals", run.CrystalCount);
        holdings.Note("promised crystals", run.GameSaveData.PendingNextZoneCrystals);
        holdings.NoteAll("loot", run.GameSaveData.DropItems.Select(item => $"{item.oid}x{item.num}"));
        holdings.NoteAll("materials", run.DungeonInventoryMaterials.Select(item => $"{item.oid}x{item.num}"));
        holdings.NoteAll("bag", run.DungeonInventoryConsumables.Select(item => $"{item.oId}x{item.collapseNum}"));
        // Both sorts of blessings share a line, so one that moves between the two lists makes no
        // difference.
        holdings.NoteAll(Blessings, run.OwnedBuffs.Concat(run.SelectedPreyerBuffs).Select(buff => $"{buff.oId}"));
        // The limits form one tuple, written like "(6, 4, 2)"; a change in any of them changes the
        // whole line.
        holdings.Note(Places, (run.MaxConsumableNum, run.MaxGraceBuffNum, run.MaxDivineBuffNum));
        holdings.NoteAll("marks", run.RunMarkEntities.Select(Describe));
        // Without an initialized deck the line is left out, not written empty, or every overloaded
        // mark would seem lost.
        if (MarkDeckService.InstanceOrNull is { IsInitialized: true } deck)
            holdings.NoteAll("overloaded", deck.OverloadZone.Select(mark => $"{mark.uid}"));
        holdings.NoteOffers(run.CurrentGameData.CurrentRoomData);
        if (PlayerStatusController.InstanceOrNull is { } player)
            holdings.NotePlayer(player);
        return holdings;
    }

    /// <summary>The same with what passes: the enemy, the table, the chances that the next rolls have.</summary>
    public static Holdings OfMoment()
    {
        Holdings holdings = OfRun();
        GamePlayInfo run = GamePlayInfo.Current;
        // The whole game data goes into a single line, so a difference here prints both texts in
        // full.
        holdings.Note("chances", GameJson.Write(run.CurrentGameData) + GameJson.Write((
            run.ShopItemNum, run.BuffOptionBalance, run.MarkHideProbability, run.MarkSort, run.NumberMarkEffectProbability,
            run.NumberTypeProbability, run.GetShopDiscountMultiplier())));
        holdings.NoteAll("tags", run.GameSaveData.GameExtraTags.Select(tag => $"{tag.Key}={tag.Value}"));
        holdings.NoteAll("state of blessings", run.OwnedBuffs.Select(buff => GameJson.Write(buff.CreateBuffInfo())));
        holdings.NoteAll("blessings on offer", run.CurrentGameData.AllBuffs.Select(buff => $"{buff.oId}"));
        if (PlayerStatusController.InstanceOrNull is { } player)
            holdings.Note("passing strength", (player.attackPower, player.attackMultiplier, player.tempAttackMultiplier, player.accurate));
        if (BattleController.InstanceOrNull is { } battle && battle.getCurrentEnemys() is { } enemy)
            holdings.NoteEnemy(enemy);
        if (MarkDeckService.InstanceOrNull is { IsInitialized: true } deck)
            holdings.NoteTable(deck);
        return holdings;
    }

    public static Holdings OfTown()
    {
        var holdings = new Holdings();
        holdings.NoteAll("store", UserItemDataApi.GetUserItemList().Select(item => $"{item.oid}x{item.quantity}"));
        holdings.NoteAll("recipes", AlchemyWorkshopManager.GetAllRuntimeStates()
            .Where(recipe => recipe.Value.CraftCount > 0).Select(recipe => $"{recipe.Key}x{recipe.Value.CraftCount}"));
        // Type and level are joined without a separator, and gear at any level gets an entry.
        holdings.NoteAll("gear", TownTables.Current.Gear
            .Select(gear => $"{gear.Type}{WarriorsChoiceManager.GetStoredEquipmentState(gear.Type).Level}"));
        // One that has been brewed wakes on its first level as soon as anybody looks for it.
        Dictionary<long, UserSpiritDO> spirits = UserSpiritDataApi.GetMap();
        // A spirit counts if it is stored as unlocked or if its recipe is completed. With a
        // completed recipe and no stored entry, or one at level 0, it is written as "oidx1", so
        // the entry that appears later on level 1 makes no difference.
        holdings.NoteAll("spirits", SpiritCollecService.GetAllStatic().Select(one => one.oid)
            .Where(oid => spirits.GetValueOrDefault(oid) is { isUnlocked: true } || AlchemyWorkshopManager.IsSpiritUnlockRecipeCompleted(oid))
            .Select(oid => $"{oid}x{Math.Max(1, spirits.GetValueOrDefault(oid)?.level ?? 1)}"));
        holdings.NoteAll("paid achievements", UserAchievementDataApi.GetAll().Where(deed => deed.isRewardReceived).Select(deed => deed.id));
        return holdings;
    }

    /// <summary>
    /// Gives a new snapshot and leaves this one as it was; the missing kind is then skipped by
    /// DifferencesTo, whichever side lacks it.
    /// </summary>
    public Holdings Without(string kind) => new() { lines = lines.Where(line => line.Key != kind).ToDictionary() };

    /// <summary>The lines in which the other differs. One that only one of the two has can't be compared.</summary>
    public List<string> DifferencesTo(Holdings other) =>
    [
        .. from line in lines
           where other.lines.TryGetValue(line.Key, out string? found) && found != line.Value
           select $"{line.Key}: {line.Value} became {other.lines[line.Key]}",
    ];

    /// <summary>
    /// Leaves out the uid, so two marks that look alike are interchangeable here, and only their
    /// number matters.
    /// </summary>
    private static string Describe(MarkEntity mark) =>
        $"{mark.colorType}{mark.markNumber}{mark.numberEffect}{string.Concat(NumberTypeSemantics.Normalize(mark.numberType))}";

    private void NoteOffers(CurrentRoomData room)
    {
        // Trades are left out, so one that comes or goes makes no difference.
        NoteAll("drops", room.DropItems.Where(drop => drop.Type != DropType.TRADE).Select(drop => $"{drop.Type}"));
        Note("marks on offer", room is { MarkRewardGenerated: true, MarkRewardClaimed: false });
        Note("healing on offer", room.EndLandHealPending);
        // The shop's stock may belong to another room, so it counts only if its room index is the
        // current one. Sold offers drop out of the line.
        if (DungeonShopManager.InstanceOrNull is { } shop && shop.ExportShopRuntime() is { } stall
            && stall.roomIndex == GamePlayInfo.Current.GameSaveData.RoomIndex)
            NoteAll("stall", stall.stock.Where(offer => offer.available).Select(offer => $"{offer.itemOid}{offer.buff?.Oid}"));
    }

    private void NoteEnemy(NormalEnemyController enemy)
    {
        Note("enemy", (enemy.BasicData.healthPoint, enemy.BasicData.currentArmor, enemy.BasicData.attackPower, enemy.CurrentDamage));
        if (enemy.UniqueScript is IFearsItems guardian)
            Note("fears", (guardian.LossesLeftTo(BossEnemy830003.HotIceItemName), guardian.LossesLeftTo(BossEnemy830003.ColdLavaItemName)));
        // Statuses and descriptions are told apart by their shown text, so a number that changes
        // within it counts as a difference.
        NoteAll("conditions", enemy.CurrentStatusDict.Values.Concat(enemy.EnemyDescriptions).Select(one => $"{one.title}{one.content}"));
        // Expects each slot to have its controller and a bound slot; a missing one throws here.
        NoteAll("slots", from slot in Enumerable.Range(0, WeaponManager.Instance.GetSlotCount())
                         from attack in WeaponManager.Instance.GetSlotUIController(slot)!.bindSlot!.currentAttacks
                         select $"{slot}{attack.attackType}{attack.damageValue}{attack.debuffType}");
    }

    private void NoteTable(MarkDeckService deck)
    {
        Note("refreshes", deck.RefreshCount);
        // Unlike the deck's line this one has the uid and the visibility, so it tells which mark
        // lies on the table and whether it can be seen.
        NoteAll("table", deck.GetHandMistNumbers().Living().Select(mark =>
            $"{mark.uid}{mark.colorType}{mark.RuntimeValue}{mark.numberEffect}{string.Concat(mark.numberType)}{mark.isVisible}"));
    }

    private void NotePlayer(PlayerStatusController player)
    {
        Note("health", (player.healthPoints, player.maxHealthPoints));
        // Takes the lasting value, as the attack below does, so that passing bonuses don't show as
        // a loss.
        Note("energy", player.LastingActionPoint);
        // What lasts only a few turns is not meant to outlast a restart.
        if (BuffManager.InstanceOrNull is { } buffs && buffs.TimedBonusesOn(CharacterStatus.AttackPower).All(bonus => bonus == 0))
            Note("attack", player.LastingAttackPower);
    }

    /// <summary>
    /// Noting a kind a second time overwrites its line. The text is the value's own ToString, so a
    /// type that doesn't override it would show no change.
    /// </summary>
    private void Note(string kind, object amount) => lines[kind] = $"{amount}";

    /// <summary>
    /// Sorted by ordinal, so the order in which the game lists things makes no difference, while
    /// duplicates stay: "5x1 5x1" differs from "5x1".
    /// </summary>
    private void NoteAll(string kind, IEnumerable<string> things) => Note(kind, string.Join(' ', things.Order(StringComparer.Ordinal)));
}
