/*
 * Takes fingers away outside the exchange of blows and makes the guardian pay when a pair is gone.
 * RefreshAnomalySlot hangs an offer over a slot every third turn, and claiming it raises a special
 * action under the offer's name. IceBreak and LavaBreak answer to such a name or to that of an
 * item, and both lead to KillFingerByColor, which removes one finger and then checks for backlash.
 * Fingers that die in combat reach the same check through their DeathAction.
 */
using static Game.EnemyWords;

namespace Game;

// The fingers that it gives up without a fight, and what losing both of a colour costs it.
public sealed partial class BossEnemy830002
{
    public const string IceLavaMarkName = "冰冷的熔岩";
    public const string HotIceMarkName = "滚烫的冰雪";

    private const int TurnsBetweenTrades = 3;
    private const float BacklashShare = 0.1f;

    /// <summary>
    /// The hot ice name counts blue fingers and any other name counts yellow ones. The answer runs
    /// from 2 down to 0, with sleeping fingers included.
    /// </summary>
    public int LossesLeftTo(string action) =>
        FingersOf(action == BossEnemy830003.HotIceItemName ? FingerColor.Blue : FingerColor.Yellow).Count(IsLeft);

    private static string BacklashRule(string color) => $"若{Em($"2个{color}")}指头均失效，Boss失去{Em("10%")}最大生命值";

    private static string WordFor(FingerColor color) =>
        NameOf(color switch { FingerColor.Yellow => ColorType.Yellow, FingerColor.Blue => ColorType.Blue, _ => ColorType.Red });

    /// <summary>In the order in which they are given up.</summary>
    private Template[] FingersOf(FingerColor color) => color switch
    {
        FingerColor.Yellow => [DirtFinger, MoneyFinger],
        FingerColor.Blue => [PhantonFinger, UndeadFinger],
        _ => [StickFinger, GhostFinger],
    };

    /// <summary>
    /// A finger is lost only when it is neither awake nor in the pool of sleepers.
    /// </summary>
    private bool IsLeft(Template finger) => FingerAwakeCheck(finger) || AllPotentialFinger.Contains(finger);

    private async Task RefreshAnomalySlot()
    {
        // The counter rises before the test, so offers fall on turns 3, 6, 9 and so on.
        if (++turnCounter % TurnsBetweenTrades != 0 || !IsAlive)
            return;
        SlotOffer trade = Chance.Rules.Chance(0.5f)
            ? Trade(IceLavaMarkName, "lava_icon", ColorType.Yellow)
            : Trade(HotIceMarkName, "snow_icon", ColorType.Blue);
        int slot = trade.Place();
        VFXHelper.Play(AnomalyTradeOnceEffect);
        await Announce($"异端交易: {trade.Title}");
        Note($"异端交易: 槽位 {slot}, 需要 {trade.Asks} 色刻印");
    }

    private SlotOffer Trade(string name, string icon, ColorType asks)
    {
        string color = NameOf(asks);
        // The name is the title of the offer and also the action that its claim raises. It has to
        // be one that IceBreak or LavaBreak knows, or the claim would cost no finger.
        return new SlotOffer(name, $"放置{color}刻印后：{color}指头{Em("-1")}；{BacklashRule(color)}", Sprites.Get(icon), asks, async () =>
        {
            await Tell($"获得{name}！");
            await controller.SpecialAction(name);
        });
    }

    /// <summary>
    /// Both handlers hear the same actions, so a name that belongs to the other one must pass
    /// without effect.
    /// </summary>
    private Task IceBreak(string name, object[] args) => name is BossEnemy830003.HotIceItemName or HotIceMarkName
        ? KillFingerByColor(FingerColor.Blue, "畏热触发：蓝色指头失效！")
        : Task.CompletedTask;

    private Task LavaBreak(string name, object[] args) => name is BossEnemy830003.ColdLavaItemName or IceLavaMarkName
        ? KillFingerByColor(FingerColor.Yellow, "畏寒触发：黄色指头失效！")
        : Task.CompletedTask;

    /// <summary>Takes an awake one if there is one. It does not die, so the gap that it leaves stays open until the next turn.</summary>
    private async Task KillFingerByColor(FingerColor color, string banner)
    {
        await Tell(banner);
        if (!IsAlive)
            return;
        string word = WordFor(color);
        Template[] pair = FingersOf(color);
        // The order of the pair decides who goes first, but an awake finger goes before a sleeping
        // one. If DirtFinger sleeps and MoneyFinger is awake, yellow loses MoneyFinger.
        if (pair.Select(Awake).OfType<AwakeFinger>().FirstOrDefault() is { } finger)
        {
            awakeFingers.Remove(finger);
            // Played before the dismissal, which destroys the object whose position is needed
            // here.
            VFXHelper.PlayInstanceAtPosition(FingerDeathOnceEffect, finger.Unit.Object.Position);
            this.Dismiss(finger.Unit);
            controller.SyncConditions();
            await Tell($"{word}指头被击杀！");
            Note($"{word}指头被击杀");
        }
        else if (Array.Find(pair, AllPotentialFinger.Contains) is { } sleeper)
        {
            AllPotentialFinger.Remove(sleeper);
            await Tell($"{word}指头被移除（未召唤）");
            Note($"{word}指头从候选池移除");
        }
        else
        {
            Note($"没有可击杀的{word}指头");
            // Nothing was lost, so there is no new backlash to look for.
            return;
        }
        await CheckFingerBacklash();
    }

    private async Task CheckFingerBacklash()
    {
        // Red is left out: losing both red fingers costs the guardian its powers but no health.
        await Backlash(FingerColor.Yellow);
        await Backlash(FingerColor.Blue);
    }

    private async Task Backlash(FingerColor color)
    {
        // The Add stands last on purpose. It records the colour only when both fingers are gone,
        // and answers false the second time, so a colour costs health once at most.
        if (!IsAlive || FingersOf(color).Any(IsLeft) || !backlashesTriggered.Add(color))
            return;
        VFXHelper.Play(BacklashOnceEffect);
        SufferBacklash(BacklashShare);
        string word = WordFor(color);
        await Tell($"指头反噬：{word}指头全灭，Boss扣血10%");
        Note($"{word}指头反噬触发，Boss扣血10%");
    }
}
