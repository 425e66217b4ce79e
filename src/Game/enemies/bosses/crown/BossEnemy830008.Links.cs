/*
 * Lends him the power of each follower whose link isn't severed, and takes those powers back one
 * at a time during the fight. ApplyFollowerLinks runs once he has arrived; Link applies a power
 * and keeps the undo it answers with in activeLinks, so a new power must bring its own undo. The
 * breaker's action opens a panel, and the chosen oid reaches RemoveLink, which drops the entry and
 * runs that undo.
 */
using static Game.EnemyWords;

namespace Game;

// The powers of his followers, and the breaker that cuts them off one by one.
public sealed partial class BossEnemy830008
{
    /// <summary>Null unless he is the enemy of the fight that is on.</summary>
    public static BossEnemy830008? GetCurrentInstance() =>
        BattleController.InstanceOrNull is { } battle && battle.currentEnemy != null
            ? battle.currentEnemy.UniqueScript as BossEnemy830008
            : null;

    /// <summary>The followers' oids, in the order in which their links were applied.</summary>
    public List<int> GetActiveLinks() => [.. activeLinks.Keys.Select(link => link.Oid)];

    /// <summary>
    /// The action's name plays no part: the answer is the count of links in force, so 0 once they
    /// are all cut.
    /// </summary>
    public int LossesLeftTo(string action) => activeLinks.Count;

    public async Task RemoveLink(int eliteId)
    {
        if (!IsAlive)
            return;
        // The entry leaves activeLinks before its undo is awaited, so a second call for the same
        // oid ends in the warning and no power is undone twice.
        if (activeLinks.Keys.FirstOrDefault(one => one.Oid == eliteId) is not { } link || !activeLinks.Remove(link, out Func<Task>? undo))
        {
            Log.Warning($"[BossEnemy830008] 链接 {eliteId} 不存在，无法移除");
            return;
        }
        await undo();
        Note($"移除链接：{link.Name}");
        // He may have died while the undo was awaited.
        if (IsAlive)
            controller.SyncConditions();
        await Tell($"破阵成功！移除【{link.Name}】");
    }

    private void ApplyFollowerLinks()
    {
        VFXHelper.Play(LinkOnceEffect);
        // Must come before CallHorses, which gives a horse a fifth of the maximum: if he goes from
        // 1000 to 2000, a horse gets 400 instead of 200.
        Link(FollowerLink.GiantHealth, DoubleHealth);
        Link(FollowerLink.GodCurse, Curse);
        Link(FollowerLink.GodHeal, () => Learn(new SelfHeal("神明恢复", ElitEnemy820027.HealShare, ShowHealing)));
        Link(FollowerLink.GodBoom, () => Learn(new SlotStrike("神明轰击", $"攻击{Em("所有槽位")}", SlotStrike.EverySlot)
        {
            BeforeAiming = () => Announce("神明轰击"),
            Picture = SlotPlacement.StrongIcon,
        }));
        Link(FollowerLink.Phantom, Haunt);
        Link(FollowerLink.GodSummon, CallHorses);
        Note($"随从链接完成，共继承 {activeLinks.Count} 个技能");
    }

    /// <param name="apply">Answers with what undoes it.</param>
    private void Link(FollowerLink link, Func<Func<Task>> apply)
    {
        // A severed link is neither applied nor entered, so the breaker's panel can't offer it.
        if (link.IsSevered)
            return;
        activeLinks[link] = apply();
        Note($"随从链接：{link.Name} - {link.Description}");
    }

    /// <summary>
    /// Turns an undo that needs no waiting into the task-returning kind that activeLinks holds.
    /// </summary>
    private static Func<Task> AtOnce(Action undo) => () =>
    {
        undo();
        return Task.CompletedTask;
    };

    private Func<Task> DoubleHealth()
    {
        Resize(Stats.maxHealthPoint * 2, share: 1);
        // The share is worked out before Resize changes the maximum: 500 of 2000 is 0.25, which
        // leaves 250 of 1000.
        return AtOnce(() => Resize(Stats.maxHealthPoint / 2, Stats.healthPoint / Stats.maxHealthPoint));
    }

    private void Resize(float maximum, float share)
    {
        Stats.SetMaxHealthPoint(maximum);
        Stats.SetHealthPoint(Stats.maxHealthPoint * share);
        if (controller.EnemyEffect is { } view)
            view.SyncHP(Stats.maxHealthPoint, Stats.healthPoint, 0);
    }

    /// <summary>
    /// The multiplier goes down by 0.2 at once and up by 0.2 in the undo, so both must keep using
    /// the same constant.
    /// </summary>
    private Func<Task> Curse()
    {
        VFXHelper.Play(GodCurseOnceEffect);
        PlayerStatusController player = PlayerStatusController.Instance;
        TakeAttack(ElitEnemy820026.CursedAttack);
        player.ModifyTempAttackMultiplier(-ElitEnemy820026.MultiplierTaken);
        return AtOnce(() =>
        {
            GiveAttackBack();
            player.ModifyTempAttackMultiplier(ElitEnemy820026.MultiplierTaken);
        });
    }

    private Func<Task> Learn(EnemySkill skill)
    {
        skillPool.Add(skill);
        return AtOnce(() => skillPool.Remove(skill));
    }

    private Task ShowHealing()
    {
        VFXHelper.Play(GodHealOnceEffect);
        // Rounds halves up, for the pop-up alone: a maximum of 1003 gives 200.6, shown as 201.
        float healed = MathF.Floor(Stats.maxHealthPoint * ElitEnemy820027.HealShare + 0.5f);
        this.PopUp(BuffEffectType.HealthAddition, $"生命值+{healed:F0}", isPositive: true);
        return Announce("神明恢复");
    }

    private Func<Task> Haunt()
    {
        VFXHelper.Play(PhantomKeepEffect);
        VFXHelper.Play(BombPlantOnceEffect);
        Phantoms.HideMarks(this, Phantoms.UsualHideChance);
        // The undo holds on to these uids, so that it removes the bombs planted here and no other
        // marks.
        List<int> bombs = Phantoms.PlantBombs(this);
        return () =>
        {
            Phantoms.ShowMarks();
            VFXHelper.Stop(PhantomKeepEffect);
            return RemovePlantedBombsAsync(bombs);
        };
    }

    private static async Task RemovePlantedBombsAsync(List<int> bombs)
    {
        MarkDeckService deck = MarkDeckService.Instance;
        await MarkDeckService.RefreshEndsAsync();
        List<int> inHand = [.. deck.DeckManager.Hand.Select(mark => mark.uid).Intersect(bombs)];
        // Those in the piles go first, or a bomb of the hand could be swapped for another.
        await deck.PermanentlyRemoveBatchAsync(bombs.Except(inHand), MarkLifecycleReason.BossCleanup);
        // A draw passes over what is overloaded: those of the hand don't come back when the discarded marks are shuffled in.
        inHand.ForEach(bomb => deck.DeckManager.MoveToOverloadZone(bomb));
        // With no bomb in hand the swap is skipped. A failed swap is only logged, because the
        // removal below runs either way.
        if (inHand.Count > 0 && !await SwapForFree(deck, inHand))
            Log.Warning("[BossEnemy830008] 幻象炸弹免费刷新失败，将直接移除当前手牌中的炸弹");
        await deck.PermanentlyRemoveBatchAsync(inHand, MarkLifecycleReason.BossCleanup);
    }

    /// <summary>
    /// Goes through the battle screen if there is one; otherwise the deck draws the new marks
    /// without using energy, and they are then put into the positions it names.
    /// </summary>
    private static async Task<bool> SwapForFree(MarkDeckService deck, List<int> uids)
    {
        if (BattleViews.Screen is { } screen)
            return await screen.RefreshHandByEffectAsync(uids);
        HandRefresh refresh = await deck.RefreshHandSelective(uids, consumeEnergy: false);
        if (refresh.Success)
            await deck.RefreshMarksAtPositions(refresh.NewMarks, refresh.Positions);
        return refresh.Success;
    }

    private Func<Task> CallHorses()
    {
        VFXHelper.Play(HorseSummonOnceEffect);
        FlyingHorses.Summon(this, FlyingHorseTemplate, summonTarget);
        // ToList makes a copy to walk through, as a horse that dies may leave Children meanwhile.
        return AtOnce(() => Children.ToList().ForEach(horse => horse.TakeDamage(horse.healthPoints, showHitFeedback: false)));
    }

    /// <summary>
    /// Ignores other actions, and returns as soon as the panel is shown. The cut comes later
    /// through the callback, which registers it with the battle as a combat resolution.
    /// </summary>
    private Task HandlePhantomBreakerAction(string name, object[] args)
    {
        if (name != PhantomBreaker)
            return Task.CompletedTask;
        if (activeLinks.Count == 0)
            return Tell("没有可移除的链接！");
        if (LinkSelectionPanel.Instance is not { } panel)
        {
            Log.Warning("[BossEnemy830008] LinkSelectionPanel 未找到！请确保场景中存在该面板。");
            return Tell("UI 面板未配置！");
        }
        panel.Show(
            [.. activeLinks.Keys.Select(link => new LinkOptionData(link.Oid, $"{link.Name} ({link.Brief})"))],
            oid => BattleController.Instance.RegisterCombatResolution(Guard.RunAsync(() => RemoveLink(oid))));
        WhenGone(panel.Hide);
        return Task.CompletedTask;
    }
}
