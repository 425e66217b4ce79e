using Engine.Testing;

namespace Game.Tests.Meta;

/// <summary>Runs that the game itself loads and restores with a spirit. Choices are counted and left; no blessing on offer acts.</summary>
internal sealed class SpiritRun : IDisposable
{
    /// <summary>Some of every god; none changes what is counted here.</summary>
    private static readonly int[] quietBlessings =
        [530000, 530024, 530032, 530052, 530069, 530089, 530100, 530101, 530140, 530141, 530160, 530027];

    /// <summary>For the spirit that lets the player choose among the prayers of space, all of which would change something.</summary>
    private static readonly int[] prayersOfSpace = [530134, 530135];

    private readonly TemporaryFolder folder = new();
    private readonly Dictionary<string, int> choices = [];

    public SpiritRun() => Game = Towns.Open(folder.Options);

    public TestGame Game { get; private set; }

    public bool OpensChest { get; init; }

    private static GamePlayInfo Run => GamePlayInfo.Current;
    private static GameManager Flow => GameManager.Instance;

    private static bool IsAtFirstMap => BattleArena.Battle.isCombatMapActive && Flow.WaitForPendingBuffSelectionsAsync().IsCompleted;

    private object Holdings => (
        Run.CrystalCount, Run.OwnedBuffs.Count(), Run.SelectedPreyerBuffs.Count, Run.DungeonInventoryConsumables.Count,
        DungeonInventoryManager.Instance.GetItemNumInInventoryByOId(ItemSO.ShopOrbOid), choices.Values.Sum());

    /// <summary>That is the item's own promise, not the spirit's.</summary>
    private static int AttackOfHeldArms => 30 * Run.DungeonInventoryConsumables.Count(item => item.onUseEffect is PortableArms);

    /// <summary>Gives up any run and loads a new one; returns before its spirit acts.</summary>
    public void Begin(long? spiritOid, int level = 1)
    {
        GameLoadManager.EnsureRunModel();
        Run.GameSaveData.IsNewGame = true;
        SpiritManager.Instance.ClearSelection();
        if (spiritOid is { } oid)
        {
            SpiritCollecService.Upgrade(oid, level - SpiritCollecService.Unlock(oid)!.level);
            SpiritManager.Instance.SelectSingleSpirit(oid);
        }
        SaveController.Save();
        Load();
    }

    /// <summary>Goes on from the hatch: with the saved run, or with a new one when none was saved.</summary>
    public void Load()
    {
        GameLoadManager.EnsureRunModel();
        if (!GameLoadManager.HasUnfinishedRun)
        {
            choices.Clear();
            Run.RestoreSpirits(SpiritManager.Instance.GetSelectedSpiritSO() is { } spirit ? [spirit] : []);
        }
        Game.Load(nameof(SceneName.GameLoadScene));
        Game.Until(() => GameManager.InstanceOrNull != null);
        if (!OpensChest)
            Run.IsFirstTimeEnterDungeon = false;
        bool isOfSpace = SpiritManager.Instance.GetSelectedSpiritSO()?.spiritEffectScript is VoidTraceTimeMaster;
        BattleArena.OfferOnly([.. quietBlessings, .. isOfSpace ? prayersOfSpace : []]);
    }

    /// <summary>Leaves every choice and looks at every prayer, until the first map waits.</summary>
    public void PlayStart() => PlayGifts(int.MaxValue);

    /// <summary>Plays the start until what the player holds has changed so often.</summary>
    /// <returns>False when the first map came before that.</returns>
    public bool PlayGifts(int count)
    {
        object held = Holdings;
        Game.Until(() =>
        {
            if (Finger.CanTap(PrayerRevealPanel.ContinueName))
                Game.Tap(PrayerRevealPanel.ContinueName);
            LeaveChoice();
            if (!held.Equals(Holdings))
                count--;
            held = Holdings;
            return count == 0 || IsAtFirstMap;
        }, seconds: 60);
        return !IsAtFirstMap;
    }

    /// <summary>Everything that a spirit may change. The hundred crystals that it gains for this are taken back.</summary>
    public Dictionary<string, int> Count(bool isGodRolled = false)
    {
        int crystals = Run.CrystalCount;
        Game.Await(CrystalGainPresenter.GainNormalWithoutAnimationAsync(100, CrystalGainSourceKind.Item));
        int extra = Run.CrystalCount - crystals - 100;
        Run.RestoreCrystalBalance(crystals);
        Assert.Equal(BattleArena.Player.maxHealthPoints, BattleArena.Player.healthPoints);
        return new Dictionary<string, int>(
        [
            new("health", (int)BattleArena.Player.maxHealthPoints),
            new("attack", (int)BattleArena.Player.attackPower - AttackOfHeldArms),
            new("crystals", crystals),
            new("extra of a hundred crystals", extra),
            new("orbs", DungeonInventoryManager.Instance.GetItemNumInInventoryByOId(ItemSO.ShopOrbOid)),
            new("items", Run.DungeonInventoryConsumables.Count),
            new("item slots", Run.MaxConsumableNum),
            new("grace slots", Run.MaxGraceBuffNum),
            new("prayers", Run.SelectedPreyerBuffs.Count),
            .. Run.OwnedBuffs.CountBy(grace => $"graces {(isGodRolled ? BuffType.DEFAULT : grace.rogueType)} {grace.buffRarity}"),
            .. Run.CurrentGameData.BuffTypeProbability.ToDictionary(god => $"weight {god.Key}", god => god.Value),
            .. Run.CurrentGameData.PrayerBuffTypeProbability.ToDictionary(god => $"prayer weight {god.Key}", god => god.Value),
            .. choices,
        ]);
    }

    public void Restart()
    {
        Game.App.LoseFocus();
        Game.Dispose();
        Game = Towns.Open(folder.Options);
        Load();
    }

    public void Dispose()
    {
        using (folder)
            Game.Dispose();
    }

    private void LeaveChoice()
    {
        if (RunningChooseBuffPanelUICtrl.Instance is not { IsWaitingForPlayer: true } panel)
            return;
        string choice = $"{(Run.OpenBuffLogicType == BuffLogicType.PrayerBuff ? "prayer" : "grace")} choices {Run.OpenBuffType}";
        choices[choice] = choices.GetValueOrDefault(choice) + 1;
        panel.ClosePanel();
        Flow.CloseBuffSelectItem();
    }
}
