namespace Game;

/// <summary>A visit to one house or thing of the town: goes in when there is something to do, does it, and leaves by "Close".</summary>
public abstract class HousePlay : ScreenPlay
{
    /// <summary>What was sold in one house may pay for something in another that was visited before.</summary>
    private const int MostVisitsAStay = 2;
    private const int MostGesturesAVisit = 30;

    /// <summary>Seconds that a panel gets to show itself, and to answer again after a tap.</summary>
    private const float Patience = 3;

    private RingRotationManager? stay;
    private int visits;
    private int gestures;
    private float lastGesture;

    public sealed override PlayPriority Priority => PlayPriority.Panel;

    /// <summary>The name of the object that opens it, which is that of its class: "GoToShopObjectScript".</summary>
    protected abstract string House { get; }

    protected abstract string PanelName { get; }

    /// <summary>Asked of the rules, outside and inside.</summary>
    protected abstract bool IsWorthAVisit { get; }

    public sealed override bool TryPlay(AutoPlayer player)
    {
        if (!RingRotationManager.IsAlive)
            return false;
        BasePanel? panel = GlobalUIManager.Instance.panelDic.GetValueOrDefault(PanelName);
        bool hasPlayed = panel != null ? TryStay(player, panel) : TryEnter(player);
        if (hasPlayed)
            lastGesture = Time.UnscaledNow;
        return hasPlayed;
    }

    /// <summary>Starts the next gesture in the open panel, if one answers now. Also asked once nothing is left, to close a popup.</summary>
    protected abstract bool TryTapInside(AutoPlayer player, BasePanel panel);

    /// <summary>Whether the recipe that opens a house has been crafted.</summary>
    protected static bool IsOpen<T>() where T : BaseSceneObjectButton =>
        App.Current.Scenes.Find<T>() is { UnlockRecipeId: { } recipe } && AlchemyWorkshopManager.IsCompleted(recipe);

    private bool TryEnter(AutoPlayer player)
    {
        if (stay != RingRotationManager.Instance)
            visits = 0;
        stay = RingRotationManager.Instance;
        if (visits >= MostVisitsAStay || !HallRootUIPanelCtrl.IsTownAtRest || !IsWorthAVisit || !player.TryTap(House))
            return false;
        visits++;
        gestures = 0;
        return true;
    }

    private bool TryStay(AutoPlayer player, BasePanel panel)
    {
        if (RingRotationManager.Instance.IsAnimating)
            return false;
        // It stays for as long as a popup covers the way out.
        if (gestures >= MostGesturesAVisit && TryLeave())
            return true;
        if (TryTapInside(player, panel))
        {
            gestures++;
            return true;
        }
        return (!IsWorthAVisit || Time.UnscaledNow - lastGesture > Patience) && TryLeave();

        bool TryLeave() => player.TryTapAny(panel.Object.GetAllInChildren<Button>().Where(button => button.Name == "Close"));
    }
}
