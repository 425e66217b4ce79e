using Engine.Testing;

namespace Game;

/// <summary>
/// Plays the real game by taps and drags on what a player sees: through consent and login, then fight after fight with the
/// highest marks that the energy pays for, and into a new run after a death. Getting stuck is an error in the log.
/// </summary>
/// <param name="isStrong">Is given what it takes to beat any enemy in a few turns, and stops when the run is won.</param>
public sealed class AutoPlayer(Finger finger, int fights, bool isStrong = false)
{
    /// <summary>Seconds in which a player would expect to be asked for something.</summary>
    private const float Patience = 40;

    /// <summary>No fight takes so many drags and taps, unless they lead nowhere.</summary>
    private const int MostGesturesAFight = 400;
    private const float StrongHealthPoints = 999;

    /// <summary>The first of these that answers is tapped.</summary>
    private static readonly string[] wayOn = ["AgreeButton", "LoginButton", "StartButton", RunEndCurtain.ContinueButton];

    private float lastGesture;
    private int gestures;
    private bool isStuck;
    private (GameManager Run, int KillsBefore)? fight;

    public int Won { get; private set; }

    public int Lost { get; private set; }

    public bool HasWonRun { get; private set; }

    public bool IsOver => isStuck || Won + Lost >= fights || isStrong && HasWonRun;

    /// <summary>To be called before each frame of the game.</summary>
    public void Step()
    {
        CountFight();
        HasWonRun |= BattleArena.HasRunEndedBy(SettlementTriggerType.Completed);
        if (IsOver)
            return;
        if (!finger.IsBusy && (TapWayOn() || PlayTurn()))
            (lastGesture, gestures) = (Time.UnscaledNow, gestures + 1);
        if (Time.UnscaledNow - lastGesture < Patience && gestures < MostGesturesAFight)
            return;
        isStuck = true;
        Log.Error($"[AutoPlayer] Stuck in {App.Current.Scenes.Active.Name} after {gestures} gestures. {finger.WaitsFor}");
    }

    private bool TapWayOn()
    {
        if (fight is not null || wayOn.FirstOrDefault(Finger.CanTap) is not { } name)
            return false;
        if (App.Current.Scenes.Find("ConsentToggle") is { } box && box.Get<Toggle>() is { IsOn: false })
            finger.Tap(box);
        finger.Tap(name);
        return true;
    }

    private bool PlayTurn()
    {
        bool isAsked = BattleController.InstanceOrNull is { IsWaitingForPlayer: true } && DraggableMarkCtrl.IsInteractionEnabled;
        if (!isAsked || !Finger.CanTap(SpellButton.ButtonName))
            return false;
        fight ??= (GameManager.Instance, GamePlayInfo.Current.KilledEnemyNum);
        if (isStrong)
            Strengthen();
        foreach (MistNumber mark in BattleArena.Hand.Where(CanAfford).OrderByDescending(mark => mark.finalValue))
        {
            if (OpenSlots(mark).MaxBy(slot => slot.PredictedDamage) is not { } slot)
                continue;
            finger.Drag(mark.Object, slot.Object);
            return true;
        }
        finger.Tap(SpellButton.ButtonName);
        return true;
    }

    // Half of the enemy in a turn: it gets to strike back.
    private static void Strengthen()
    {
        BattleArena.Player.healthPoints = BattleArena.Player.maxHealthPoints = StrongHealthPoints;
        BattleArena.Player.attackPower = MathF.Ceiling(BattleArena.Enemy.BasicData.maxHealthPoint / 2);
        BattleViews.OnScreen(screen => screen.ShowAllNumbers());
    }

    // A mark that is played costs its value, and no longer gives it back.
    private static bool CanAfford(MistNumber mark)
    {
        EnergyBill bill = BattleController.GetEnergyBill();
        return BattleArena.Player.actionPoint + bill.Gain - bill.Payment >= 2 * mark.finalValue;
    }

    private static IEnumerable<WeaponSlotUICtrl> OpenSlots(MistNumber mark) =>
        Enumerable.Range(0, WeaponManager.Instance.GetSlotCount())
            .Select(WeaponManager.Instance.GetSlotUIController)
            .OfType<WeaponSlotUICtrl>()
            .Where(slot => slot.CanAcceptMark(mark));

    private void CountFight()
    {
        if (fight is not var (run, killsBefore))
            return;
        if (GamePlayInfo.Current.KilledEnemyNum > killsBefore)
            Won++;
        else if (run == null || run.IsRunTerminating)
            Lost++;
        else
            return;
        (fight, gestures) = (null, 0);
    }
}
