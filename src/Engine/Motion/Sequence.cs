namespace Engine;

/// <summary>Tweens, pauses and calls on one time line.</summary>
public sealed class Sequence : Tween
{
    private readonly List<Part> parts = [];
    private float duration;
    private float lastStart;
    private float shownAt = -1;

    public Sequence() => WithEase(Ease.Linear);

    /// <summary>The length so far.</summary>
    public override float Duration => duration;

    /// <summary>Adds a tween after all that stands so far.</summary>
    public Sequence Append(Tween tween) => Insert(duration, tween);

    /// <summary>Adds a tween that starts with the last appended one.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    public Sequence Insert(float at, Tween tween)
    {
        App.Current.Motion.Release(tween);
        Add(at, tween.TotalDuration, tween, null);
        if (!IsRunning)
            tween.Kill();
        return this;
    }

    public Sequence AppendInterval(float seconds)
    {
        lastStart = duration;
        duration += float.MaxNumber(0, seconds);
        return this;
    }

    public Sequence AppendCallback(Action callback) => InsertCallback(duration, callback);

    public Sequence InsertCallback(float at, Action callback)
    {
        Add(at, 0, null, callback);
        return this;
    }

    protected override void Apply(float seconds, bool isNewRound)
    {
        if (isNewRound)
            StartOver();
        float before = shownAt;
        shownAt = seconds;
        bool wasRunning = IsRunning;
        foreach (Part part in parts)
        {
            if (wasRunning && !IsRunning)
                return;
            if (part.Callback is not null)
            {
                if (part.Start > before && part.Start <= seconds)
                    Guard.Run(part.Callback);
                continue;
            }
            // A part that lies ahead must not show itself yet, one that has ended shows its end once.
            if (part.Start > MathF.Max(before, seconds) || part.End < MathF.Min(before, seconds))
                continue;
            if (part.Tween!.IsBoundObjectGone)
                continue;
            part.Tween.GoTo(seconds - part.Start);
            if (seconds >= part.End && before < part.End)
                part.Tween.Kill(complete: true);
        }
    }

    // Whoever awaits a part must not wait for ever.
    protected override void OnEnded(bool isComplete)
    {
        foreach (Part part in parts)
            part.Tween?.Kill(complete: false);
    }

    private void StartOver()
    {
        shownAt = -1;
        for (int i = parts.Count - 1; i >= 0; i--)
            parts[i].Tween?.GoTo(0);
    }

    private void Add(float at, float length, Tween? tween, Action? callback)
    {
        int index = parts.Count;
        while (index > 0 && parts[index - 1].Start > at)
            index--;
        parts.Insert(index, new Part(at, at + length, tween, callback));
        lastStart = at;
        duration = MathF.Max(duration, at + length);
    }

    private readonly record struct Part(float Start, float End, Tween? Tween, Action? Callback);
}
