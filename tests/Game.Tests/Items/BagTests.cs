/*
 * Checks the rules of the consumable bag: what it accepts, what a use costs, which hooks may
 * interfere, what reaches the disk and what a kill drops. Most tests start an ItemFight, act
 * through DungeonInventoryManager and compare Held or the player's numbers. The saving tests first
 * write a checkpoint, then hold a hook open with an unfinished task, so that a use or a drop is
 * caught halfway. Saved reads the disk anew each time, so it shows what a restart would find.
 */
namespace Game.Tests.Items;

public sealed class BagTests
{
    private const int Orb = ItemSO.ShopOrbOid, Potion = 210002, TwoDraughts = 210003, PortableArms = 210022, RedBall = 230011;

    private static DungeonInventoryManager Bag => DungeonInventoryManager.Instance;

    private static IEnumerable<(int Oid, int Charges)> Held =>
        GamePlayInfo.Current.DungeonInventoryConsumables.Select(item => (item.oId, item.collapseNum));

    private static SaveDataDTO Saved => GamePlayInfo.Current.GameSaveData.LoadFromDisk();

    [Fact]
    public async Task A_full_bag_takes_only_shop_orbs_and_a_spent_orb_keeps_its_slot()
    {
        using var fight = new ItemFight(Potion);
        Assert.True(await Bag.ObtainItemByOid(TwoDraughts, 3));
        Assert.False(await Bag.ObtainItemByOid(Potion, 1));
        Assert.True(await Bag.ObtainItemByOid(Orb, 2));
        // The fight began with one orb and the potion. Three items of two draughts each arrived as
        // one entry with 3 × 2 = 6 charges, and the two orbs joined the one already there.
        Assert.Equal([(Orb, 3), (Potion, 1), (TwoDraughts, 6)], Held);

        Assert.True(await Bag.UseItem(Bag.GetItemInInventoryByOId(Orb), 3));
        // An item without charges otherwise leaves the bag, but the orb stays in it with 0.
        Assert.Equal((Orb, 0), Held.First());
    }

    [Fact]
    public void No_random_gift_needs_a_god_who_was_left_out_or_an_overload_that_is_not_known()
    {
        using var fight = new ItemFight(Potion);
        fight.Run.GameSaveData.SelectedBuffTypes = [BuffType.THUNDER];
        List<ItemSO> gifts = ConsumableOids.Of(Enum.GetValues<ItemRarityEnum>())
            .ConvertAll(oid => AddressableResourceLoader<ItemSO>.Instance.GetResource(oid)!);
        IEnumerable<ChoiceSigil> sigils = gifts.Select(gift => gift.onUseEffect).OfType<ChoiceSigil>();
        // The list of gifts was drawn after the choice of gods, so the sigils in it must name the
        // one selected god and no other.
        Assert.Equal([BuffType.THUNDER], sigils.Select(sigil => sigil.God).Distinct());

        Assert.DoesNotContain(DungeonShopManager.Instance.GenerateShopItems(null, 100), ware => ware.onUseEffect is EmpowerBall);
        // Completing this recipe in the practice table is what makes the overload known, and from
        // then on the ball may be on sale.
        PracticeTable.Complete(MarkDeckService.OverloadRecipe);
        Assert.Contains(DungeonShopManager.Instance.GenerateShopItems(null, 100), ware => ware.onUseEffect is EmpowerBall);
    }

    /// <summary>
    /// The item holds two charges, so 3 is one too many, and 0 and -1 are no amounts to use. The
    /// last row asks for a valid amount of an item that is switched off.
    /// </summary>
    [Theory]
    [InlineData(-1, true)]
    [InlineData(0, true)]
    [InlineData(3, true)]
    [InlineData(1, false)]
    public async Task A_use_that_cannot_be_changes_nothing(int charges, bool isUseable)
    {
        using var fight = new ItemFight(TwoDraughts);
        fight.Item!.useable = isUseable;
        Assert.False(await Bag.UseItem(fight.Item, charges));
        Assert.Equal((2, 50), (fight.Item.collapseNum, fight["health"]));
    }

    [Fact]
    public void A_failing_hook_neither_keeps_the_charge_nor_loses_an_item()
    {
        using var fight = new ItemFight(Potion);
        fight.Game.ExpectsErrors = true;
        Bag.OnUseItemAction.RegisterTrigger(Fights.Fail);
        Bag.OnItemAbandon.RegisterTrigger(Fights.Fail);
        Bag.OnItemObtained.RegisterTrigger((item, _) => Fights.Fail(item));
        fight.Use();
        fight.Game.Await(Bag.ObtainItemByOid(PortableArms, 1));
        // The potion is gone although the hooks for its use and removal failed, and the arms came
        // in although theirs did.
        Assert.Equal([(Orb, 1), (PortableArms, 1)], Held);
        // The effects took place as well: 50 + 20 health from the potion and 10 + 30 attack from
        // the arms.
        Assert.Equal((70, 40), (fight["health"], fight["attack"]));
    }

    [Fact]
    public void A_blessing_can_give_the_last_charge_back_before_it_is_taken()
    {
        using var fight = new ItemFight(Potion);
        // The hook runs before the charge is taken, so the count goes from 1 to 2 and back to 1.
        // The overflow has to be allowed, because for a moment the item holds more than its full
        // charge.
        Bag.OnInventoryItemUsed.RegisterTrigger(item => Bag.RestoreConsumableCharge(item, allowTemporaryOverflow: true));
        fight.Use();
        Assert.Equal((1, 70), (fight.Item!.collapseNum, fight["health"]));
    }

    [Fact]
    public async Task An_item_in_use_is_neither_sold_nor_saved_together_with_its_effect()
    {
        using var fight = new ItemFight(PortableArms);
        // Puts a first checkpoint on the disk, from before the use, with which the later reads can
        // be compared.
        MakeSavingSafe();
        var slowBlessing = new TaskCompletionSource();
        Bag.OnUseItemAction.RegisterTrigger(_ => slowBlessing.Task);
        Task use = Bag.UseItem(fight.Item);
        // The use now waits in the hook, and selling the item at this point would pay out for
        // something already being spent.
        Assert.False(await Bag.AbandonItem(fight.Item));
        Assert.False(fight.Run.GameSaveData.SaveRunCheckpointIfSafe(RunCheckpointReason.AppPauseSafe));
        fight.Run.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.RewardClaimed);
        // The disk still shows the state before the use: 10 + 30 attack from the held arms, and
        // two entries, the orb and the arms.
        Assert.Equal((40, 2), (Saved.attackPower, Saved.unusedConsumableIds.Count));

        slowBlessing.SetResult();
        fight.Game.Await(use);
        // The held 30 is gone and the lasting 3 has come, so 10 + 3. Item, attack and usage count
        // change in the save together.
        Assert.Equal((13, 1, 1), (Saved.attackPower, Saved.unusedConsumableIds.Count, Saved.consumableUsage.Single().Count));
    }

    [Fact]
    public void A_checkpoint_that_was_asked_for_while_an_item_was_used_is_written_once_it_has_been()
    {
        using var fight = new ItemFight(PortableArms);
        MakeSavingSafe();
        List<int> written = [];
        // Notes at each write how many entries the bag has at that moment. A write during the drop
        // would add a number to the list.
        fight.Game.App.Data.Written += _ => written.Add(fight.Run.DungeonInventoryConsumables.Count);
        var slowBlessing = new TaskCompletionSource();
        Bag.OnItemAbandon.RegisterTrigger(_ => slowBlessing.Task);
        // The drop asks for no checkpoint of its own, so the one write that follows is the one
        // requested while it was under way.
        Task drop = Bag.AbandonItem(fight.Item, saveCheckpoint: false);
        fight.Run.CrystalCount = 7;
        fight.Run.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.RewardClaimed);

        slowBlessing.SetResult();
        fight.Game.Await(drop);

        Assert.Equal([1], written);
        Assert.True(Saved is { checkpointReason: RunCheckpointReason.RewardClaimed, crystalCount: 7, attackPower: 10 });
    }

    [Fact]
    public void A_game_that_is_closed_while_an_item_is_used_has_saved_nothing_of_the_use()
    {
        using var fight = new ItemFight(PortableArms);
        MakeSavingSafe();
        // This task never completes, so the use stays unfinished for good. That is why it is
        // forgotten below and not awaited.
        Bag.OnUseItemAction.RegisterTrigger(_ => new TaskCompletionSource().Task);
        Bag.UseItem(fight.Item).Forget();
        fight.Run.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.RewardClaimed);

        fight.QuitAndRestore();
        fight.Game.Step(2);

        // Back from the save, the arms are held and count once. Dropping them must lead to the
        // plain 10, which shows that no part of the use was kept.
        Assert.Equal(40, fight["attack"]);
        fight.Drop();
        Assert.Equal(10, fight["attack"]);
    }

    [Fact]
    public void A_ball_is_saved_as_spent_only_when_its_marks_are_chosen()
    {
        using var fight = new ItemFight(RedBall, "B1", plan => plan with { HasViews = true });
        MakeSavingSafe();
        Task use = Bag.UseItem(fight.Item);
        MistNumberOperatePanelBaseCtrl panel = App.Current.Scenes.Find<MistNumberOperatePanelBaseCtrl>()!;
        fight.Game.Await(use);
        fight.Game.Until(() => Engine.Testing.Finger.CanTap(panel.Slots[0].Object));
        // The use itself has ended by now, but the panel is still open. If the ball were saved as
        // spent here, a restart would take it from the player without any mark changed.
        fight.Game.App.LoseFocus();
        Assert.Contains(Saved.unusedConsumableIds, item => item.oid == RedBall);

        panel.ChooseMark(panel.Slots[0]);
        fight.Game.Await(Task.WhenAll(panel.SubmitMark(), panel.CompletionTask.OnGameThread()));
        fight.Game.Step(2);
        Assert.DoesNotContain(Saved.unusedConsumableIds, item => item.oid == RedBall);
        Assert.Equal(ColorType.Red, Saved.runMarkEntities!.Single().ToMark().colorType);
    }

    [Fact]
    public void The_simulated_player_drinks_while_hurt_and_uses_a_ball_by_taps()
    {
        const int electroBall = 230002;
        using var fight = new ItemFight(TwoDraughts, change: plan => plan with { Items = [TwoDraughts, electroBall], HasViews = true });
        var player = new AutoPlayer(fight.Game.Finger);
        fight.Game.Until(() =>
        {
            player.Step();
            return player.Tally.TurnsOfFight > 1;
        });
        // One of the two draughts was drunk, as the player begins hurt, and the ball has left the
        // bag.
        Assert.Equal([(Orb, 1), (TwoDraughts, 1)], Held);
        Assert.Equal([4, 5], fight.Run.RunMarkEntities.Where(mark => mark.numberType.Contains(NumberType.Electro))
            .Select(mark => mark.markNumber).Order());
    }

    /// <summary>
    /// An enforcement level decides alone, even where the colour would give something else. An
    /// undefined level such as 3 gives nothing and does not fall back to the colour.
    /// </summary>
    [Theory]
    [InlineData(ColorType.Yellow, EnforcementLevel.None, 40, 0)]
    [InlineData(ColorType.Red, EnforcementLevel.None, 0, 230012)]
    [InlineData(ColorType.Blue, EnforcementLevel.None, 0, 210032)]
    [InlineData(ColorType.Yellow, EnforcementLevel.Enforced, 0, 210033)]
    [InlineData(ColorType.Red, EnforcementLevel.SuperEnforced, 0, 210034)]
    [InlineData(ColorType.Red, (EnforcementLevel)3, 0, 0)]
    public async Task A_kill_drops_by_its_enforcement_or_else_by_its_colour(ColorType color, EnforcementLevel level, int crystals, int oid)
    {
        using var fight = new Sparring();
        // Doubles each normal gain, so the 40 crystals of the first row show that the bonus of 20
        // passed through this hook.
        Bag.RegisterNormalCrystalGain(amount => Task.FromResult(2 * amount));
        NormalEnemyStatus enemy = new SceneObject("Enemy").Add<NormalEnemyStatus>();
        enemy.enemyColor = color;
        enemy.initialEnforcementLevel = level;
        await EnemyExtraDropService.GrantBonusCrystalAsync(enemy);
        await EnemyExtraDropService.ApplyExtraConsumableDropsAsync(enemy, Vector3.Zero);
        // The first entry is the orb and is skipped. Without a drop the default tuple gives oid 0,
        // as the rows expect.
        Assert.Equal((crystals, oid), (fight.Run.CrystalCount, Held.Skip(1).SingleOrDefault().Oid));
    }

    [Fact]
    public async Task A_blessing_that_cannot_tell_its_place_has_the_last_say_in_a_gain()
    {
        using var fight = new Sparring();
        // Registered first, but its order cannot be read, so it comes after the other: 5 × 2 - 3 =
        // 7. In the order of registration it would be (5 - 3) × 2 = 4.
        Bag.RegisterNormalCrystalGain(amount => Task.FromResult(amount - 3), () => throw new("gone"), () => throw new("gone"));
        Bag.RegisterNormalCrystalGain(amount => Task.FromResult(amount * 2), () => 2);
        await Bag.obtainCrystal(5, context: new CrystalGainContext(CrystalGainSourceKind.Buff, SourceBuffInstanceId: 7));
        Assert.Equal(7, fight["crystals"]);
    }

    // As on the map between two fights.
    private static void MakeSavingSafe() => GamePlayInfo.Current.GameSaveData.SaveRunCheckpoint(RunCheckpointReason.RewardGenerated);
}
