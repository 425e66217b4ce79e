/*
 * Keeps the static events through which views hear of changed attack power, multipliers, defence,
 * energy and health. Each event stores its handlers in the Subscriptions object behind Listeners,
 * and the other parts of the class raise them by invoking the fields there. Handlers stay when a
 * controller goes, so a view must unsubscribe itself.
 */
namespace Game;

/// <summary>What views listen to. The subscriptions belong to the running game and outlast a run's controller.</summary>
public sealed partial class PlayerStatusController
{
    private static readonly GameLocal<Subscriptions> subscriptions = new(() => new Subscriptions());

    /// <summary>
    /// What changeValue means depends on the caller: ModifyAttackPower passes the difference really
    /// applied, ModifyAttackMultiplier the fraction asked for, such as 0.5 for a rise from 2 to 3.
    /// </summary>
    public delegate void OnStatusChanged(float resultValue, float changeValue);

    public delegate void OnActionPointStatusChanged(int currentValue, int maxValue, int changeValue);

    /// <summary>
    /// A change of 0 is reported too, for instance when only the maximum moved, so the result
    /// values matter even then.
    /// </summary>
    public delegate void OnStatusSliderChanged(float resultValue, float resultMaxValue, float changeValue);

    public static event OnStatusChanged OnAttackPowerChanged
    {
        add => Listeners.AttackPower += value;
        remove => Listeners.AttackPower -= value;
    }

    public static event OnStatusChanged OnAttackPowerMultiplierChanged
    {
        add => Listeners.Multiplier += value;
        remove => Listeners.Multiplier -= value;
    }

    public static event OnStatusChanged OnAttackPowerMultiplierTempChanged
    {
        add => Listeners.TempMultiplier += value;
        remove => Listeners.TempMultiplier -= value;
    }

    public static event OnStatusChanged OnDefenseChanged
    {
        add => Listeners.Defense += value;
        remove => Listeners.Defense -= value;
    }

    /// <summary>The change is the one asked for, not the one applied.</summary>
    public static event OnActionPointStatusChanged OnActionPointChanged
    {
        add => Listeners.ActionPoint += value;
        remove => Listeners.ActionPoint -= value;
    }

    public static event OnStatusSliderChanged OnHealthPointsChanged
    {
        add => Listeners.HealthPoints += value;
        remove => Listeners.HealthPoints -= value;
    }

    public static event OnStatusChanged OnMaxHealthIncreased
    {
        add => Listeners.MaxHealthIncrease += value;
        remove => Listeners.MaxHealthIncrease -= value;
    }

    private static Subscriptions Listeners => subscriptions.Value;

    /// <summary>
    /// Each field is null until somebody subscribes, hence the null checks where they are invoked.
    /// </summary>
    private sealed class Subscriptions
    {
        public OnStatusChanged? AttackPower;
        public OnStatusChanged? Multiplier;
        public OnStatusChanged? TempMultiplier;
        public OnStatusChanged? Defense;
        public OnActionPointStatusChanged? ActionPoint;
        public OnStatusSliderChanged? HealthPoints;
        public OnStatusChanged? MaxHealthIncrease;
    }
}
