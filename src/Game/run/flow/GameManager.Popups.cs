namespace KelmoroScript.SceneSystem;

/// <summary>What a blessing's slot on the bar says when the blessing acts.</summary>
public sealed partial class GameManager
{
    // TODO: all below.
    public Task PlayBuffAddEffectAsync(BuffEffectType buffAdditionType, string additionStr, long buffInstanceId, bool isPositiveNum = true) =>
        Task.CompletedTask;

    public Task PlayBuffMultiplierAsync(long buffInstanceId, float factor) => Task.CompletedTask;

    public Task PlayBuffMultiplierGrowAsync(long buffInstanceId, float delta, float currentMultiplier) => Task.CompletedTask;

    public Task PlayBuffPopFullAsync(BuffEffectType colorType, string text, long buffInstanceId) => Task.CompletedTask;
}
