/*
 * Checks the rules that enemies share whatever their own script does: rounding of damage, children
 * that shield the unit, broken armour, revival, skill choice, the info panel and the view. Most
 * tests take a plain enemy and add the one feature in question through the stats callback,
 * AddChild or the skill pool, so that a deviation points to that feature. Asynchronous steps are
 * driven through fight.Game, whose Await, Step and Until let the game run on. BlowsOfTurns reads
 * the last turn without ending it, so what is checked afterwards still belongs to that turn.
 */
using EnemySkill = Game.EnemyUniqueScriptAbstractBase.EnemySkill;

namespace Game.Tests.Enemies;

public sealed class EnemyUnitTests
{
    /// <summary>
    /// Has 100 health and strikes once for 10 in a turn, which is the base for the numbers below.
    /// </summary>
    private const int Plain = 810006;

    /// <summary>
    /// Cutting comes before rounding: 0.125 becomes 0.12 and costs 1, but 7.001 becomes 7.00 and
    /// costs 7, not 8. 0.004 is cut to nothing, and a negative amount must not heal. In defence 7
    /// is halved to 3.5 and costs 4.
    /// </summary>
    [Theory]
    [InlineData(0.004f, EnemyStatus.Attack, 100)]
    [InlineData(0.125f, EnemyStatus.Attack, 99)]
    [InlineData(7.001f, EnemyStatus.Attack, 93)]
    [InlineData(-5, EnemyStatus.Attack, 100)]
    [InlineData(7, EnemyStatus.Defence, 96)]
    public void Damage_is_cut_to_hundredths_and_then_rounded_up(float damage, EnemyStatus status, float left)
    {
        using var fight = new EnemyFight(Plain);
        fight.Unit.currentStatus = status;
        fight.Hit(damage);
        Assert.Equal(left, fight.Stats.healthPoint);
    }

    /// <summary>
    /// Of 10 damage the chosen child takes 3, the other 4 and the unit the remaining 3. The
    /// children's share is reported as one sum of 7, then the unit's 3. The chained way must give
    /// the same result and also name its goals in order, here at the x positions 2, 1 and 0.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Damage_goes_through_the_chosen_child_then_the_others_then_the_unit(bool isChained)
    {
        using var fight = new EnemyFight(Plain);
        SubChildEnemy[] children = [fight.AddChild(4), fight.AddChild(3)];
        List<SubChildEnemy> dead = [];
        List<float> reported = [];
        List<(int, float)> hops = [];
        Array.ForEach(children, child => child.OnEnemyDied += dead.Add);
        NormalEnemyController.OnAnyEnemyDamaged += (_, damage) => reported.Add(damage);
        fight.Unit.SelectChild(children[1]);

        fight.Game.Await(!isChained ? fight.Unit.onDamage(10) : fight.Unit.RunPlayerChainedDamage(10, (index, goal) =>
        {
            hops.Add((index, MathF.Round(goal.X)));
            return Task.CompletedTask;
        }));

        Assert.Equal([children[1], children[0]], dead);
        Assert.Equal([7, 3], reported);
        Assert.Equal(97, fight.Stats.healthPoint);
        Assert.Equal(isChained ? [(0, 2), (1, 1), (2, 0)] : [], hops);
    }

    /// <summary>
    /// The first child takes 4 of the 10 and its death summons another, which must catch the other
    /// 6 and keep 4 of its 10 health. The targets therefore have to be looked up during the blow,
    /// not fixed before it.
    /// </summary>
    [Fact]
    public void A_child_that_is_summoned_during_the_blow_still_shields_the_unit()
    {
        using var fight = new EnemyFight(Plain);
        SubChildEnemy? late = null;
        fight.AddChild(4).OnEnemyDied += _ => late = fight.AddChild(10);
        fight.Game.Await(fight.Unit.RunPlayerChainedDamage(10, null));
        Assert.Equal((4, 100), (late!.healthPoints, fight.Stats.healthPoint));
    }

    [Fact]
    public void A_child_goes_even_when_its_last_act_fails()
    {
        using var fight = new EnemyFight(Plain);
        fight.Game.ExpectsErrors = true;
        SubChildEnemy child = fight.AddChild(5);
        child.DeathAction = () => throw new InvalidOperationException();
        // TakeDamage returns what the child could not absorb: 8 against 5 health leaves 3. The
        // second call meets a dead child, which absorbs nothing and hands back all 4.
        Assert.Equal((3, 4), (child.TakeDamage(8, showHitFeedback: true), child.TakeDamage(4, showHitFeedback: true)));
        // The variable is never assigned again, so the comparison turns true only when the object
        // itself counts as destroyed, despite the exception in its last act.
        fight.Game.Until(() => child == null, 3);
    }

    /// <summary>
    /// The break takes effect with the next hit, even if a child catches that hit. In the
    /// "unnoticed" case no hit follows, so the enemy does reach its attack, which is replaced by an
    /// empty one to keep the damage at 0.
    /// </summary>
    [Theory]
    [InlineData("hit")]
    [InlineData("shielded")]
    [InlineData("unnoticed")]
    public void A_broken_armour_costs_it_the_turn_and_is_whole_again_in_the_next(string blow)
    {
        using var fight = new EnemyFight(810021);
        if (blow == "shielded")
            fight.AddChild(10);
        fight.BreakArmor();
        if (blow == "unnoticed")
        {
            fight.Unit.OnAttackAction = _ => Task.CompletedTask;
        }
        else
        {
            fight.Hit(4);
            Assert.Equal(0, fight.Unit.CurrentDamage);
        }
        Assert.Equal(0, fight.EndTurn());
        // One blow: the bomb has counted once, not twice.
        Assert.Equal((1, EnemyStatus.Attack, "10"), (fight.Stats.currentArmor, fight.Unit.currentStatus, fight.Blows));
    }

    /// <summary>
    /// The kill is held back until the enemy's next action. If that sets the health to 50, the
    /// battle goes on without a reward; if it leaves 0, the battle is won and pays 5 gold once.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_promise_to_revive_holds_the_kill_back_only_when_it_is_kept(bool isKept)
    {
        using var fight = new EnemyFight(Plain, stats => stats.WillReviveOnDeath = () => true);
        fight.Unit.OnAttackAction = _ =>
        {
            fight.Stats.SetHealthPoint(isKept ? 50 : 0);
            return Task.CompletedTask;
        };
        int gold = GamePlayInfo.Current.GoldCount;
        fight.Hit(100);
        fight.EndTurn();
        Assert.Equal((!isKept, isKept ? 0 : 5), (BattleArena.IsWon, GamePlayInfo.Current.GoldCount - gold));
    }

    [Fact]
    public void Once_its_chains_are_off_its_attack_grows_every_turn()
    {
        using var fight = new EnemyFight(Plain, stats =>
        {
            stats.canBreakChain = true;
            stats.chainReleaseAttackIncrement = 3;
        });
        Assert.Equal("10 | 10 | 10 | 13 | 16", fight.BlowsOfTurns(5));
        Assert.Equal(EnemyActionType.AttackIncrease, fight.Unit.CurrentActionType);
        // The fight still stands in the fifth turn, whose blow of 16 is the base of 10 plus two
        // increments of 3; the text must name the same 6.
        Assert.Equal("增加<color=#E7B252>6</color>攻击力", fight.Unit.CurrentStatusDict[EnemyStatusType.BreakChain].content);
    }

    [Fact]
    public void Skills_come_in_the_order_that_their_cooldowns_allow()
    {
        using var fight = new EnemyFight(Plain);
        EnemyUniqueScriptBase script = fight.Unit.UniqueScript;
        var buff = new CountedBuff { isNoAttackSkill = true, Cooldown = 3 };
        var heavy = new EnemySkill("重击") { Cooldown = 2, ExtraAttackPowerRate = 2 };
        // The first turn was chosen before these skills joined the pool and stays a plain 10. The
        // locked skill would show up as a blow of 90 if its cooldown ever ran down.
        script.skillPool.AddRange([buff, heavy,
            new EnemySkill("封印") { CurrentCooldown = 1, IsCoolDownLocked = true, ExtraAttackPowerRate = 9 }]);
        Assert.Equal("10 | 20 | 10 | 20", fight.BlowsOfTurns(4));
        Assert.Equal((1, EnemyActionType.AttackIncrease), (buff.Uses, fight.Unit.CurrentActionType));
        heavy.IsPreparing = true;
        // The first 20 is the fourth turn read once more. The second shows that a skill in
        // preparation comes in the very next turn, ahead of its cooldown of 2.
        Assert.Equal("20 | 20", fight.BlowsOfTurns(2));
        Assert.Equal(2, buff.Uses);
    }

    /// <summary>
    /// The radiation status is added to show that it does not appear among the entries. The order
    /// of the list is the order on the panel, so a new kind of entry has to find its place in it.
    /// </summary>
    [Fact]
    public void The_info_entries_are_action_conditions_basics_and_rules_in_this_order()
    {
        using var fight = new EnemyFight(820017);
        fight.Unit.AddEnemyStatusShowInfo(EnemyStatusType.Radiation, "不列出");
        fight.Unit.SyncCurrentEnemyShowInfo();
        List<EnemyDescription> entries = fight.Unit.EnemyDescriptions;
        Assert.Equal(["Action 技能：形态攻击", "Status 状态增益", "Basic 基础状态", "Conditional 形态变换", "Conditional 恢复"],
            entries.Select(entry => $"{entry.section} {entry.title}"));
        Assert.Equal("怪物下次行动将释放技能<color=#E7B252>形态攻击</color>，造成<color=#E7B252>10</color>点伤害", entries[0].content);
        Assert.Equal(["骆驼形态"], entries[1].subDescriptions.Select(entry => entry.title));
        Assert.Equal(3, fight.Unit.EnemyEffect!.enemyStatusSlotRoot!.Children.Count);
    }

    /// <summary>
    /// The explanation depends on the layers the enemy has when whole, not on those left: current
    /// armour is 0 in both cases, and only the one with 2 layers lists it.
    /// </summary>
    [Theory]
    [InlineData(0, "咒怨锁链")]
    [InlineData(2, "雷护甲 咒怨锁链")]
    public void Only_an_enemy_with_armour_has_it_explained_even_when_it_is_broken(int layers, string titles)
    {
        using var fight = new EnemyFight(Plain, stats => stats.SetEnemyColor(ColorType.Yellow));
        fight.Stats.SetArmor(layers);
        fight.Stats.SetCurrentArmor(0);
        fight.Unit.SyncCurrentEnemyShowInfo();
        EnemyDescription basics = fight.Unit.EnemyDescriptions.Single(entry => entry.section == EnemyInfoSection.Basic);
        Assert.Equal(titles, string.Join(" ", basics.subDescriptions.Select(entry => entry.title)));
    }

    [Theory]
    [InlineData("destroyed")]
    [InlineData("hidden")]
    public void Every_step_of_the_view_ends_when_the_unit_goes_away_in_the_middle_of_it(string fate)
    {
        using var fight = new EnemyFight(Plain);
        RunningEnemySlotUICtrl view = fight.Unit.EnemyEffect!;
        view.SyncHP(100, 90, -10);
        view.SyncHP(100, 80, -10);
        // All steps are started together and run on for a moment, so that the unit goes away while
        // they are under way. None may then wait for an animation that no longer advances.
        Task all = Task.WhenAll(view.WaitForHitPresentationCompleteAsync(), view.AnimShowUpAsync(), view.PlayActionPopAsync(),
            view.PlayChainBreakPopAsync(), view.PlayArmorRecoverVFXAsync(), view.AnimDie());
        fight.Game.Step(3);
        if (fate == "destroyed")
            view.Object.Destroy();
        else
            view.Object.Active = false;
        fight.Game.Await(all, seconds: 2);

        // A late update must be harmless after both fates. A hidden view still takes over the new
        // number, while the text of a destroyed one is not read.
        view.SyncHP(100, 70, -10);
        Assert.True(view.WaitForHitPresentationCompleteAsync().IsCompleted);
        if (fate == "hidden")
            Assert.Equal("70/100", view.enemyHpText!.Text);
    }

    private sealed class CountedBuff : EnemySkill
    {
        public int Uses { get; private set; }

        /// <summary>
        /// The count goes up during the call and the task is already complete, so the turn does not
        /// have to wait for it.
        /// </summary>
        public override Task NoneAttackSkillEffect(EnemyUniqueScriptBase enemy) => Task.FromResult(Uses++);
    }
}
