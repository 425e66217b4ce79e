namespace KelmoroScript.SceneSystem;

/// <summary>Offers of new marks, and changes to the marks of the run's deck.</summary>
public sealed partial class GameManager
{
    private static IEnumerable<int> MarkBallOids => [.. Enumerable.Range(230001, 11), 230018];

    private static MarkDeckService? OpenDeck => MarkDeckService.InstanceOrNull is { IsInitialized: true } deck ? deck : null;

    /// <summary>New number marks, not yet in the deck.</summary>
    public List<MarkEntity> GetToSelectMarkEntities(int selectNum) =>
        [.. Enumerable.Range(0, Math.Max(0, selectNum)).Select(_ => RollNumberMark())];

    /// <summary>Item marks of different mark balls.</summary>
    public List<MarkEntity> GetToSelectMarkBallEntities(int count)
    {
        List<MarkEntity> balls = [];
        foreach (int oid in PickAtRandom(MarkBallOids, count))
        {
            if (AddressableResourceLoader<ItemSO>.Instance.GetResource(oid) is { } item)
                balls.Add(CreateSessionItemMark(item));
            else
                Log.Warning($"[GameManager] GetToSelectMarkBallEntities: ItemSO not found for oid={oid}, skipping.");
        }

        return balls;
    }

    /// <summary>Any of the run's marks.</summary>
    public List<MarkEntity> GetToDeleteMarkEntities(int selectNum) => PickAtRandom(Run.RunMarkEntities, selectNum);

    /// <summary>Number marks of the run: those in the hand in its order, then any others.</summary>
    public List<MarkEntity> GetModifiableNumberMarks(int count)
    {
        IReadOnlyList<MarkEntity> source =
            OpenDeck is { RunMarks: [_, ..] marks } ? marks : GamePlayInfo.CurrentOrNull?.RunMarkEntities ?? [];
        List<MarkEntity> candidates = [.. source.Where(MarkModificationPolicy.CanModify).DistinctBy(mark => mark.uid)];
        List<MistNumber> hand = OpenDeck is { } deck ? deck.GetHandMistNumbers() : [];
        List<MarkEntity> inHand = [.. hand.SelectMany(held => candidates.Where(mark => mark.uid == held.uid)).Distinct().Take(count)];
        return [.. inHand, .. PickAtRandom(candidates.Except(inHand), count - inHand.Count)];
    }

    public MarkEntity CreateSessionItemMark(ItemSO item) =>
        new() { colorType = GetColorType(), itemMarkSO = item, markType = MarkType.ItemMark };

    public void AddToGameContainer(ItemSO? item) => AddToGameContainer(item is null ? null : CreateSessionItemMark(item));

    /// <summary>The mark joins the run for good, and the draw pile at any place.</summary>
    public void AddToGameContainer(MarkEntity? mark)
    {
        if (mark is not null)
            AddToGameContainerBatchAsync([mark]).Forget();
    }

    public Task AddToGameContainerBatchAsync(ItemSO? item, int count) => item is null || count < 1
        ? Task.CompletedTask
        : AddToGameContainerBatchAsync([.. Enumerable.Range(0, count).Select(_ => CreateSessionItemMark(item))]);

    public Task AddToGameContainerBatchAsync(IReadOnlyList<MarkEntity>? marks)
    {
        if (marks is not { Count: > 0 })
            return Task.CompletedTask;

        // Told first, so that what the listeners give is saved with the marks.
        foreach (MarkEntity _ in OpenDeck != null ? marks : [])
            Guard.Run(OnReceiveMistNumberActions, null);
        return MarkDeckService.Instance.AddSessionMarksAsync(marks);
    }

    /// <summary>Gives the mark all of these for good.</summary>
    public Task<bool> ChangeMarkEntity(
        int uid, List<NumberType> numberTypes, ColorType colorType, NumberEffect numberEffect, int markNumber) =>
        ChangeMarkEntity(uid, mark =>
        {
            mark.numberType = numberTypes;
            mark.colorType = colorType;
            mark.numberEffect = numberEffect;
            mark.markNumber = markNumber;
        });

    /// <summary>
    /// Changes the mark in the deck and on the table before the first wait; then tells the blessings, and saves. What the change
    /// leaves alone stays as it is in either: a mark on the table may have borrowed an effect or a colour for the turn.
    /// </summary>
    /// <returns>False when the deck has no such mark, or does not let it change.</returns>
    public async Task<bool> ChangeMarkEntity(int uid, Action<MarkEntity> change)
    {
        if (ChangeInDeck(uid, change) is not { } changed)
        {
            Log.Warning($"[GameManager] 刻印 UID={uid} 不存在或不允许被改造");
            return false;
        }
        ChangeOnTable(uid, change);
        await MarkDeckService.Instance.NotifyDeckMarkChangedAsync(changed);
        return true;
    }

    /// <summary>The same without waiting for the blessings.</summary>
    public void AddExtraFeatureToMarkEntity(
        MarkEntity mark, List<NumberType> numberTypes, ColorType colorType, NumberEffect numberEffect, int markNumber) =>
        ChangeMarkEntity(mark.uid, numberTypes, colorType, numberEffect, markNumber).Forget();

    /// <summary>What effects have added to the mark's value stays in force.</summary>
    public void ChangeMarkEntityInScene(
        int uid, List<NumberType> numberTypes, ColorType colorType, NumberEffect numberEffect, int markNumber)
    {
        if (MarkDeckService.InstanceOrNull is not { } deck || deck.GetMistNumber(uid) is not { } mark)
            return;

        mark.numberType = numberTypes;
        mark.colorType = colorType;
        mark.numberEffect = numberEffect;
        mark.finalValue += markNumber - mark.initialValue;
        mark.initialValue = markNumber;
        if (WeaponManager.InstanceOrNull is { } weapons && weapons.GetSlotIndexByMark(mark) >= 0)
            weapons.RefreshRuntimeValueModifiers();
        deck.RefreshMarkRuntimeDisplay(mark);
    }

    private static MarkEntity? ChangeInDeck(int uid, Action<MarkEntity> change)
    {
        if (OpenDeck is not { } deck || deck.FindMarkByUid(uid)?.Copy() is not { } wanted)
            return null;
        change(wanted);
        deck.TryUpdateMarkAttributes(
            uid, wanted.numberType, wanted.colorType, wanted.numberEffect, wanted.markNumber, out MarkEntity? changed);
        return changed;
    }

    private void ChangeOnTable(int uid, Action<MarkEntity> change)
    {
        if (MarkDeckService.Instance.GetMistNumber(uid) is not { } mark)
            return;
        var wanted = new MarkEntity
        {
            numberType = mark.numberType, colorType = mark.colorType, numberEffect = mark.numberEffect, markNumber = (int)mark.initialValue,
        };
        change(wanted);
        ChangeMarkEntityInScene(uid, wanted.numberType, wanted.colorType, wanted.numberEffect, wanted.markNumber);
    }

    private static List<T> PickAtRandom<T>(IEnumerable<T> candidates, int count)
    {
        if (count < 1)
            return [];

        List<T> shuffled = [.. candidates];
        Chance.Rules.Shuffle(shuffled);
        return [.. shuffled.Take(count)];
    }

    private MarkEntity RollNumberMark()
    {
        ColorType color = GetColorType();
        return new MarkEntity
        {
            colorType = color,
            markNumber = Chance.Rules.Range(1, Run.MaxNumberDict[color]),
            numberType = NumberTypeSemantics.Normalize([GetNumberType()]),
            numberEffect = GetNumberEffect(),
        };
    }
}
