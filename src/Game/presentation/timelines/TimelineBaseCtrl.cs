namespace Game;

/// <summary>
/// A timeline that the presenter plays at one moment of a run, and that reports its end. It may hold variants: a track named
/// "Left/Light" belongs to the group "Left", and playing one group mutes the others.
/// </summary>
public abstract class TimelineBaseCtrl : Component
{
    public Timeline director = null!;
    public TrackGroup[] trackGroups = [];

    public sealed record TrackGroup(string groupName, string description = "")
    {
        public bool isEnabled;
    }

    protected static BattleEffectController Presenter => BattleEffectController.Instance;

    /// <summary>From its beginning. A timeline that is stopped or destroyed reports its end as well: somebody waits for it.</summary>
    public void Play()
    {
        if (!director.IsPlaying)
            PlayAsync().Forget();
    }

    public void PlayTrackGroup(int groupIndex)
    {
        if (trackGroups.ElementAtOrDefault(groupIndex) is not { } group)
        {
            Log.Error($"轨道组索引 {groupIndex} 超出范围！");
            return;
        }
        if (!TracksOf(group).Any())
        {
            Log.Error($"轨道组 {group.groupName} 未找到！");
            return;
        }
        DisableAllGroups();
        SetGroupActive(group, true);
        Play();
        Log.Info($"[Timeline]播放轨道组: {group.groupName}+{groupIndex}");
    }

    public void SetGroupActive(TrackGroup group, bool active)
    {
        group.isEnabled = active;
        foreach (string track in TracksOf(group))
            director.SetMuted(track, !active);
    }

    public void DisableAllGroups() => Array.ForEach(trackGroups, group => SetGroupActive(group, false));

    public void InitializeTrackGroups()
    {
        Array.ForEach(trackGroups, group => SetGroupActive(group, group.isEnabled));
        TrackGroup[] missing = Array.FindAll(trackGroups, group => !TracksOf(group).Any());
        Array.ForEach(missing, group => Log.Warning($"未找到轨道组: {group.groupName}"));
        Log.Info($"[Timeline]初始化完成，找到 {trackGroups.Length - missing.Length}/{trackGroups.Length} 个轨道组");
    }

    public void AnalyzeTimelineStructure() =>
        Log.Info(string.Join('\n', ["=== 完整 Timeline 结构分析 ===", .. director.Tracks.Order(), "=== 结构分析结束 ==="]));

    public virtual void TrackOverNotification() => Log.Info("[Timeline]TrackOverNotification");

    protected abstract void RegisterTimeline();

    protected override void OnCreated()
    {
        RegisterTimeline();
        if (director == null)
            director = Object.GetOrAdd<Timeline>();
        InitializeTrackGroups();
    }

    // A veil that stood still would hide the very menu that has halted play, and take the taps that would close it.
    protected override void OnStep() => director.IsUnscaled = Time.Scale == 0;

    private IEnumerable<string> TracksOf(TrackGroup group) => director.Tracks.Where(track => track.Split('/')[0] == group.groupName);

    private async Task PlayAsync()
    {
        director.Position = 0;
        director.Evaluate();
        await director.Play();
        if (BattleEffectController.InstanceOrNull != null)
            TrackOverNotification();
    }
}
