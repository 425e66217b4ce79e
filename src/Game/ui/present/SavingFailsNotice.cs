namespace Game;

/// <summary>
/// Tells the player once that progress is not being kept. If the scene ends before it could be read, the next one tells it.
/// </summary>
public sealed class SavingFailsNotice : Component
{
    public const string Text = "进度无法保存：存档位置已满、只读或被占用";

    private const float Seconds = 6;

    private static readonly GameLocal<bool> wasRead = new(() => false);

    private float? shownAt;

    protected override void OnStep()
    {
        if (wasRead.Value || !App.Current.Data.LosesData)
            return;
        if (shownAt is { } since)
        {
            wasRead.Value = Time.Now - since > Seconds / 2;
        }
        else if (UITransitionManager.InstanceOrNull is not { IsTransitioning: true })
        {
            shownAt = Time.Now;
            UiPresentTool.showSystemToast(Text, Seconds).Forget();
        }
    }
}
