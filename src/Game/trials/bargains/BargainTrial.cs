/*
 * Plays one seeded game for a limited time and returns the errors found on the way. Play enters a
 * complete town and then steps an automatic player frame by frame, while two witnesses and the
 * error entries of the log all write into one list. The marks are watched in each frame, the
 * bargains only when the player comes to rest. At rests in a fight the trial itself changes the
 * player's health, attack and, once a room, belongings, so the bargain witness has to forget its
 * account afterwards.
 */
using Engine.Testing;

namespace Game;

/// <summary>
/// A wandering player with full hands and only a few gods: in each room the purse, the bag, the bar and the deck are filled
/// anew with whatever there is. Its seed replays it.
/// </summary>
public sealed class BargainTrial : IDisposable
{
    private const float FrameSeconds = 0.05f;
    private const int Health = 999;
    private const int MostCrystals = 1500;

    private readonly RandomSource whims;
    private readonly Headless host;
    private readonly List<string> errors = [];
    private readonly BargainWitness bargains;
    private readonly LentMarkWitness marks;
    private int loadedRoom;

    private BargainTrial(ulong seed)
    {
        // The complement gives the trial's own choices another seed than the game's, while both
        // still follow from the one number that replays them.
        whims = new RandomSource(~seed);
        host = new Headless(GameSetup.Complete(new AppOptions { Seed = seed, StartUtc = DateTime.UnixEpoch }).WithoutMusic());
        bargains = new BargainWitness(errors.Add);
        marks = new LentMarkWitness(errors.Add);
        host.App.Log.Written += entry =>
        {
            if (entry.Level == LogLevel.Error)
                errors.Add(entry.Text);
        };
    }

    private static GamePlayInfo Run => GamePlayInfo.Current;

    /// <summary>On an event's option that may also come to nothing.</summary>
    private static bool HasGambled => EventRoomService.CurrentRecord is { } record
        && EventRoomService.GetChosenOption(record)?.ops.Exists(op => op.op == EventOps.Random) == true;

    /// <returns>What went wrong.</returns>
    public static IReadOnlyList<string> Play(ulong seed, float seconds)
    {
        // The trial is disposed on return, but its errors are a plain list that stays readable.
        using var trial = new BargainTrial(seed);
        trial.Play(seconds);
        return trial.errors;
    }

    public void Dispose() => host.Dispose();

    private void Play(float seconds)
    {
        Preferences.SetFloat(SettingsUIPanelCtrl.PREF_ANIM_SPEED, 3);
        host.Await(SampleTown.EnterAsync(TownProgress.Everything));
        var player = new AutoPlayer(new Finger()) { Habits = new Habits { Wanders = true, Outfit = AnyOutfit() } };
        var patient = new PatientPlayer(player);
        ScreenPlay? last = null;
        // The game steps in the loop's iterator, so a frame skipped by continue still moves it on.
        // It ends when the time is up or the player is done.
        for (float end = Time.UnscaledNow + seconds; Time.UnscaledNow < end && !player.IsOver; host.Step(seconds: FrameSeconds))
        {
            marks.Watch();
            if (!patient.Step())
                continue;
            // What is gained or lost outside a run, or while one is ending, is no bargain, so the
            // account is dropped.
            if (GameManager.InstanceOrNull is { IsRunTerminating: false })
                NoteRest(last, player.LastPlay!);
            else
                bargains.Forget();
            // Kept for the next rest, where it names the deed that led there.
            last = player.LastPlay;
        }
    }

    private Outfit AnyOutfit()
    {
        BuffType[] gods = [.. BuffConfiguration.BuffLogicMappings.Keys];
        // Shuffled with the seeded source, so the gods taken from the front are the same on each
        // replay.
        whims.Shuffle(gods);
        return new Outfit(
            whims.Range(BattleController.MarkContainerOidStandard, BattleController.MarkContainerOidMerchant + 1),
            Gods: [.. gods.Take(whims.Range(2, 4))]);
    }

    private void NoteRest(ScreenPlay? last, ScreenPlay next)
    {
        // A gamble may cost something and bring nothing. Forgetting first leaves no earlier
        // account to compare with, so the call below only records.
        if (HasGambled)
            bargains.Forget();
        // An open panel may still owe the gain, so the verdict waits. A shop does not count as
        // such a choice: a purchase that brings nothing is reported while it stands open.
        bargains.NoteRest($"{last?.GetType().Name}", isChoosing: next.Priority >= PlayPriority.Panel && next is not ShopPlay);
        if (next is not FightPlay)
            return;
        Strengthen(BattleArena.Player);
        // A room is filled at its first fight rest only, while the strengthening above happens at
        // each one.
        if (loadedRoom != Run.GameSaveData.RoomIndex)
            host.Await(FillHandsAsync());
        loadedRoom = Run.GameSaveData.RoomIndex;
        // Otherwise the health just set could pass for a payment, and the gifts for a gain. The
        // next rest therefore starts a new account.
        bargains.Forget();
    }

    // Wounded, so that healing does something, and a match for every enemy.
    private void Strengthen(PlayerStatusController player)
    {
        player.maxHealthPoints = Math.Max(player.maxHealthPoints, Health);
        // With a maximum of 999 this gives 500 to 900 health.
        player.healthPoints = MathF.Ceiling(player.maxHealthPoints * whims.Range(0.5f, 0.9f));
        // Half the enemy's full health, so 150 against 300; a higher attack from before is kept.
        player.attackPower = MathF.Max(player.attackPower, MathF.Ceiling(BattleArena.Enemy.BasicData.maxHealthPoint / 2));
    }

    private async Task FillHandsAsync()
    {
        Run.RestoreCrystalBalance(whims.Range(0, MostCrystals));
        await FillBagAsync(DungeonInventoryManager.Instance);
        await FillBarAsync();
        await GameManager.Instance.AddToGameContainerBatchAsync(
            [.. Enum.GetValues<NumberType>().Where(_ => whims.Chance(0.3f)).Select(NewMark)]);
    }

    private async Task FillBagAsync(DungeonInventoryManager bag)
    {
        await bag.ObtainItemByOid(ItemSO.ShopOrbOid, whims.Range(1, 6));
        List<ItemEntry> items = [.. ItemEntry.All.Where(item => item.onUseEffect is not null && item.firstType != ItemTypeEnum.OTHER)];
        // Relies on each item obtained raising the count, as nothing else ends the loop.
        while (Run.DungeonInventoryConsumables.Count < Run.MaxConsumableNum)
            await bag.ObtainItemByOid(whims.Pick(items).id, 1);
    }

    private async Task FillBarAsync()
    {
        List<int> graces =
        [
            .. from buff in Run.CurrentGameData.AllBuffs
               where buff.rogueLogicType == BuffLogicType.GraceBuff && !Run.HasOwnedBuffOid(buff.oId)
               select buff.oId,
        ];
        // The free places are counted once, before the first blessing is added; the loop also ends
        // when no unowned one is left.
        for (int free = Run.MaxGraceBuffNum - Run.SelectedGraceBuffDict.Count; free > 0 && graces.Count > 0; free--)
        {
            int oid = whims.Pick(graces);
            // Taken out so that the same blessing cannot be drawn twice.
            graces.Remove(oid);
            await RogueManager.Instance.AddRogueBuff(BattleArena.Blessing(oid));
        }
    }

    private MarkEntity NewMark(NumberType effect) => new()
    {
        markNumber = whims.Range(1, 10),
        numberType = NumberTypeSemantics.Normalize([effect]),
        colorType = whims.Pick(Enum.GetValues<ColorType>()),
    };
}
