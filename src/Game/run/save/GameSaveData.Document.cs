namespace KelmoroScript.Model;

// The way between the live run and the written document.
public sealed partial class GameSaveData
{
    public SaveDataDTO LoadFromDisk() => file.Read();

    /// <summary>The run in the file is the one that is played now, so it may be written even if an earlier read had failed.</summary>
    public void AllowWriting() => App.Current.Data.AllowWriting(file.FilePath);

    /// <summary>Writes the run down as over, so that no start restores it.</summary>
    public void CloseRun()
    {
        IsCompleted = true;
        IsNewGame = false;
        CheckpointReason = RunCheckpointReason.None;
        RestorePhase = RunRestorePhase.None;
        CurrentCombatMap = null;
        CurrentRoomRuntime = null;
        ShopRuntime = null;
        WriteNow();
    }

    /// <summary>Writes the run as it is now, or as soon as nothing <see cref="KeepWhole"/> is open. A failure reaches the caller.</summary>
    public void SaveToDisk()
    {
        if (IsHalfDone)
            postponed.Value = this;
        else
            WriteNow();
    }

    // The end of a run waits for nothing: what is half done can't be taken up again.
    private void WriteNow()
    {
        postponed.Value = null;
        TakeBelongings();
        TakePlayer();
        file.Write(BuildDocument());
        DataMgr.FlushNarrativeSaveQueue();
    }

    private void TakeBelongings()
    {
        UnusedConsumables = run.DungeonInventoryConsumables;
        UnusedMaterials = run.DungeonInventoryMaterials;
        CurrentLocationBossOid = run.CurrentLocationBossOid;
        HasPlayedArea3FactionReveal = run.HasPlayedArea3FactionReveal;
        ShopDiscountSources = run.ExportShopDiscountSources();
    }

    private void TakePlayer()
    {
        if (App.Current.Scenes.Find<PlayerStatusController>(includeInactive: true) is not { } player)
            return;
        AttackPower = player.LastingAttackPower;
        AttackMultiplier = player.attackMultiplier;
        HealthPoints = player.healthPoints;
        MaxHealthPoints = player.maxHealthPoints;
        MaxHealthGainRemainder = player.MaxHealthGainRemainder;
        Defense = player.defense;
        ArmorBreak = player.armorBreak;
        LastColorType = player.lastColorType;
        IsCharging = player.isCharging;
        Accurate = player.accurate;
        ActionPoint = player.LastingActionPoint;
        LeaveOutTimedBonuses();
    }

    // A restart starts them again for the time that they have left, and with that their bonuses.
    private void LeaveOutTimedBonuses()
    {
        if (BuffManager.InstanceOrNull is not { } buffs)
            return;
        TimedBuffs = buffs.NoteTimed();
        foreach (float bonus in buffs.TimedBonusesOn(CharacterStatus.AttackPower))
            AttackPower = MathF.Max(1, AttackPower - bonus);
        foreach (float bonus in buffs.TimedBonusesOn(CharacterStatus.AttackMultiplier))
            AttackMultiplier /= 1 + bonus;
    }

    // What the live run holds goes into a copy: the save keeps what it has read.
    private SaveDataDTO BuildDocument() => document with
    {
        saveSchemaVersion = CurrentSaveSchemaVersion,
        goldCount = run.GoldCount,
        crystalCount = run.CrystalCount,
        nextBuffInstanceId = run.NextBuffInstanceId,
        colorCounters = run.SerializedColorData,
        numberEffectCounters = run.SerializedNumberEffectCounters,
        consumableUsage = run.DungeonInventoryConsumableUsage,
        selectSpiritIds = [.. SelectSpiritSos.Select(spirit => spirit?.oId ?? -1)],
        selectedMarkContainer = run.MarkContainerSo is { } bottle ? MarkContainerDO.From(bottle) : null,
        unusedConsumableIds = [.. UnusedConsumables.OfType<ItemSO>().Select(RecordOf)],
        tempCurrentRoomMarkEntities = run.TempCurrentRoomMarkEntities.ConvertAll(MarkEntityDO.From),
        runMarkEntities = run.RunMarkEntities.ConvertAll(MarkEntityDO.From),
        overloadedMarkUids = MarkDeckService.InstanceOrNull is { IsInitialized: true } deck
            ? [.. deck.OverloadZone.Select(mark => mark.uid).Intersect(run.RunMarkEntities.Select(mark => mark.uid))]
            : document.overloadedMarkUids,
    };

    private void Restore(SaveDataDTO saved)
    {
        RunSaveRepair.Apply(saved);
        document = saved;
        SelectSpiritSos = [.. saved.selectSpiritIds.Where(oid => oid > 0).Select(RestoreSpirit).OfType<SpiritSO>()];
        MarkContainerSo = saved.selectedMarkContainer?.ToContainer();
        TempCurrentRoomMarkEntities = saved.tempCurrentRoomMarkEntities.ConvertAll(mark => mark.ToMark());
        RunMarkEntities = saved.runMarkEntities?.ConvertAll(mark => mark.ToMark());
        UnusedConsumables = [.. WithOneShopOrb(saved.unusedConsumableIds).Select(RestoreConsumable).OfType<ItemSO>()];
    }

    private static SpiritSO? RestoreSpirit(int oid)
    {
        SpiritSO? spirit = AddressableResourceLoader<SpiritSO>.Instance.GetResource(oid);
        if (spirit is not null && SpiritCollecService.TryGet(oid, out var collected))
            spirit.SpiritLevel = collected.level;
        return spirit;
    }

    private static Item RecordOf(ItemSO item) => new()
    {
        oid = item.oId,
        num = item.collapseNum,
        tags = item.tags.Count > 0 ? item.tags.ConvertAll(tag => tag.GetType().Name) : null,
    };

    private static ItemSO? RestoreConsumable(Item saved)
    {
        if (AddressableResourceLoader<ItemSO>.Instance.GetResource(saved.oid) is not { } item)
            return null;
        item.collapseNum = saved.num;
        foreach (Type tag in (saved.tags ?? []).Select(Scripts<ItemTagBasic>.Find).OfType<Type>())
            item.AddTag((ItemTagBasic)Activator.CreateInstance(tag)!);
        DungeonInventoryManager.EnsureRuntimeConsumableChargeCap(item);
        return item;
    }

    /// <summary>The bag always holds one shop orb: the last one gathers the charges of all.</summary>
    private static List<Item> WithOneShopOrb(List<Item> bag)
    {
        List<Item> orbs = bag.FindAll(item => item.oid == DungeonInventoryManager.ShopOrbOid);
        if (orbs is not [.., var kept])
            return [.. bag, new Item { oid = DungeonInventoryManager.ShopOrbOid }];
        kept.num = int.CreateSaturating(orbs.Sum(orb => (long)orb.num));
        return [.. bag.Except(orbs[..^1])];
    }
}
