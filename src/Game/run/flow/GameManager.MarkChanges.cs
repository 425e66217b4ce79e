namespace KelmoroScript.SceneSystem;

/// <summary>Offers of new marks, and changes to the marks of the run's deck.</summary>
public sealed partial class GameManager
{
    // TODO: all below.
    public List<MarkEntity> GetToSelectMarkEntities(int selectNum) => [];

    public List<MarkEntity> GetToSelectMarkBallEntities(int count) => [];

    public List<MarkEntity> GetToDeleteMarkEntities(int selectNum) => [];

    public List<MarkEntity> GetModifiableNumberMarks(int count) => [];

    public MarkEntity CreateSessionItemMark(ItemSO item) => new();

    public void AddToGameContainer(ItemSO item) { }

    public void AddToGameContainer(MarkEntity mark) { }

    public Task AddToGameContainerBatchAsync(ItemSO item, int count) => Task.CompletedTask;

    public Task AddToGameContainerBatchAsync(IReadOnlyList<MarkEntity> marks) => Task.CompletedTask;

    /// <returns>False when the deck has no such mark, or does not let it change.</returns>
    public Task<bool> ChangeMarkEntity(int uid, List<NumberType> numberTypes, ColorType colorType, NumberEffect numberEffect, int markNumber) =>
        Task.FromResult(false);
}
