namespace Game;

/// <summary>A label that counts down to a moment of the server's time, in Unix seconds.</summary>
public sealed record CountdownTimer(long TargetTimestamp, Label DisplayText, Action? OnFinish);

/// <summary>Keeps the labels of countdowns up to date, and acts when one has run out.</summary>
public sealed class CountdownManager : GameManagerBase<CountdownManager>
{
    private const long SecondsADay = 24 * 60 * 60;

    public float refreshInterval = 1;

    private readonly List<CountdownTimer> timers = [];
    private float timer;

    public static long GetServerNow() => ServerTimeManager.Instance.GetServerNow();

    public static string FormatTime(long totalSeconds)
    {
        string clock = $@"{TimeSpan.FromSeconds(totalSeconds % SecondsADay):hh\:mm\:ss}";
        return totalSeconds >= SecondsADay ? $"{totalSeconds / SecondsADay:D2}天 {clock}" : clock;
    }

    public void AddTimer(long targetTimestamp, Label displayText, Action? onFinish = null) =>
        timers.Add(new CountdownTimer(targetTimestamp, displayText, onFinish));

    protected override void OnStep()
    {
        if ((timer += Time.UnscaledDelta) < refreshInterval)
            return;
        timer = 0;
        for (int index = timers.Count - 1; index >= 0; index--)
            Refresh(index, GetServerNow());
    }

    private void Refresh(int index, long now)
    {
        (long target, Label label, Action? onFinish) = timers[index];
        if (label != null)
            label.Text = FormatTime(Math.Max(0, target - now));
        if (label != null && target > now)
            return;
        // Before its action, which would otherwise run again every second after a failure.
        timers.RemoveAt(index);
        if (label == null)
            return;
        Log.Info($"倒计时结束，remaining:{target - now} now:{now} targetTimestamp:{target}");
        Guard.Run(onFinish);
    }
}
