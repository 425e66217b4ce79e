namespace KelmoroScript.SceneSystem;

/// <summary>A panel that comes by itself never opens over one that waits for the player.</summary>
public sealed partial class GameManager
{
    /// <summary>
    /// Opens such a panel when all that came before it are answered and play is not halted. Above a panel that halts play it could
    /// not end: it would wait for flights that stand still.
    /// </summary>
    /// <param name="ask">Ends when the player has answered.</param>
    public Task AskPlayerAsync(Func<Task> ask) => questions.RunAsync(async () =>
    {
        // The list of the bottle is in nobody's way: it closes by itself.
        await Time.Until(() => IsRunOver || pauseOwners.All(owner => owner is MarkListDisplayPanelCtrl));
        await ask();
    });
}
