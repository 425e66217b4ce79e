using Engine.Testing;

namespace Game;

/// <summary>
/// Plays the real game by taps and drags on what a player sees, run after run. What it does on each screen is a
/// <see cref="ScreenPlay"/>. Getting stuck is an error in the log.
/// </summary>
/// <param name="fights">It stops after so many.</param>
/// <param name="isStrong">Is given what it takes to beat any enemy in a few turns.</param>
/// <param name="runs">It stops when it has left the settlement of so many.</param>
public sealed class AutoPlayer(Finger finger, int fights = int.MaxValue, bool isStrong = false, int runs = int.MaxValue)
{
    /// <summary>Seconds in which a player would expect to be asked for something, even while many blessings answer each other.</summary>
    private const float Patience = 90;

    /// <summary>After so many seconds it looks anew: what it meant to tap has gone.</summary>
    private const float LongestGesture = 8;

    /// <summary>No fight, with all that lies before it, takes so many drags and taps, unless they lead nowhere.</summary>
    private const int MostGesturesAFight = 3000;

    private readonly List<ScreenPlay> plays =
    [
        .. typeof(ScreenPlay).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(ScreenPlay)) && !type.IsAbstract)
            .Select(type => (ScreenPlay)Activator.CreateInstance(type)!)
            .OrderByDescending(play => play.Priority).ThenBy(play => play.GetType().Name, StringComparer.Ordinal),
    ];

    private readonly Listener listener = new();
    private ScreenPlay? lastPlay;
    private float lastGesture = Time.UnscaledNow;

    /// <summary>When the finger last had nothing to do. Somebody else may have sent it out since.</summary>
    private float lastFree;
    private int gesturesBeforeFight;
    private bool isStuck;

    public Finger Finger => finger;

    public bool IsStrong => isStrong;

    /// <summary>For its choices. A source of its own: they must not be the game's next draws.</summary>
    public RandomSource Whims { get; init; } = new(~(App.Current.Options.Seed ?? 0));

    public Habits Habits { get; init; } = new();

    public PlayTally Tally { get; } = new();

    /// <summary>What it has decided to take along when it last stood at the hatch.</summary>
    public Outfit? Outfit { get; set; }

    /// <summary>What it was playing when it made its last gesture.</summary>
    public ScreenPlay? LastPlay => lastPlay;

    /// <summary>How often it has begun to play a screen.</summary>
    public int Gestures { get; private set; }

    public bool IsAskedForTurn =>
        BattleController.InstanceOrNull is { IsWaitingForPlayer: true } && !finger.IsBusy && Finger.CanTap(SpellButton.ButtonName);

    public bool IsOver => isStuck || Tally.Fights >= fights || Tally.Runs.Count >= runs;

    /// <summary>Taps an object of the name, if one answers now.</summary>
    public bool TryTap(string name)
    {
        bool canTap = Finger.CanTap(name);
        if (canTap)
            finger.Tap(name);
        return canTap;
    }

    /// <summary>Taps the object, if it answers now.</summary>
    public bool TryTap(SceneObject? target)
    {
        if (target == null || !Finger.CanTap(target))
            return false;
        finger.Tap(target);
        return true;
    }

    /// <summary>Taps an element of a list, or turns the wheel towards it while it is out of sight.</summary>
    public bool TryTapInList(Component target)
    {
        if (TryTap(target.Object))
            return true;
        if (target.Object.GetInParents<ScrollView>() is not { } list || !Finger.CanTap(list.Object))
            return false;
        float above = list.Viewport.Object.ToLocal(target.Object.Position2).Y - list.Viewport.Local.Center.Y;
        if (MathF.Abs(above) < list.Viewport.Height / 2)
            return false;
        finger.Wheel(list.Object, above / list.WheelStep);
        return true;
    }

    /// <summary>Taps any one of the targets that answer now.</summary>
    public bool TryTapAny(IEnumerable<Component> targets) =>
        targets.Select(target => target.Object).Where(Finger.CanTap).ToList() is { Count: > 0 } open && TryTap(Whims.Pick(open));

    /// <summary>Taps the one of the targets that it rates highest, if that answers now.</summary>
    public bool TryTapBest<T>(IEnumerable<T> targets, Func<T, float> rate) where T : Component =>
        Habits.Wanders ? TryTapAny(targets) : targets.MaxBy(rate) is { } best && TryTap(best.Object);

    /// <summary>In place of <see cref="Step"/>, where somebody else plays the turns: only answers the panels and dialogs.</summary>
    public void AnswerPanels()
    {
        if (!finger.IsBusy)
            plays.Exists(play => play.Priority >= PlayPriority.Panel && play.TryPlay(this));
    }

    /// <summary>To be called before each frame of the game.</summary>
    public void Step()
    {
        int fightsBefore = Tally.Fights;
        Tally.Watch();
        if (Tally.Fights > fightsBefore)
            gesturesBeforeFight = Gestures;
        if (IsOver)
            return;
        if (listener.Step())
            lastGesture = Time.UnscaledNow;
        if (!finger.IsBusy)
            lastFree = Time.UnscaledNow;
        if (Time.UnscaledNow - MathF.Max(lastFree, lastGesture) > LongestGesture)
            finger.Withdraw();
        if (!finger.IsBusy && !listener.IsBusy && Listener.Speech == null && plays.Find(play => play.TryPlay(this)) is { } played)
        {
            lastPlay = played;
            lastGesture = Time.UnscaledNow;
            Gestures++;
        }
        int gestures = Gestures - gesturesBeforeFight;
        if (Time.UnscaledNow - lastGesture < Patience && gestures < MostGesturesAFight)
            return;
        isStuck = true;
        string scene = App.Current.Scenes.Active.Name;
        string asked = Listener.IsAsked ? $" It is asked: {Listener.Speech!.Line}" : "";
        Log.Error($"[AutoPlayer] Stuck in {scene} after {gestures} gestures, the last by {lastPlay}. {finger.WaitsFor}{asked}");
    }
}
