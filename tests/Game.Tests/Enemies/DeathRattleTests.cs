/*
 * Kills enemies in an EnemyFight and checks what their death step does to the player and the run.
 * Most tests prepare the fight first and then hand the killing action to Rattle, which wraps the
 * unit's CleanOnDeathAction and compares two snapshots from Numbers, one from just before the step
 * and one from just after. The others follow units that leave, revive, are healed after death or
 * fail while dying. The snapshots read the current player and run, so the fight has to exist
 * before they are taken.
 */
namespace Game.Tests.Enemies;

public sealed class DeathRattleTests
{
    private const int Prince = Area3FactionMaterialHelper.PhantomPrinceBossOid;
    private const int Monk = Area3FactionMaterialHelper.MonkBossOid;

    [Theory]
    [InlineData(810005, "attack +1")]
    [InlineData(810036, "attack +5")]
    [InlineData(810009, "health +50")]
    [InlineData(810053, "health +20")]
    [InlineData(810060, "health +150")]
    [InlineData(810023, "crystals +20")]
    [InlineData(820013, "crystals +100")]
    [InlineData(810048, "crystals +10")]
    [InlineData(810050, "gold +10")]
    [InlineData(810040, "gold +10")]
    [InlineData(810028, "items +1")]
    [InlineData(810038, "items +1")]
    [InlineData(810046, "diluted +2")]
    [InlineData(810047, "deadly +1")]
    [InlineData(820002, "multiplier +0.1")]
    public void Its_death_changes_exactly_this(int oid, string change)
    {
        using var fight = new EnemyFight(oid);
        fight.Player.healthPoints = 100;
        // The whole string must match, so a death that also moved a second watched number fails
        // here.
        Assert.Equal(change, Rattle(fight, fight.Kill));
    }

    [Theory]
    [InlineData(810028, true)]
    [InlineData(810038, true)]
    [InlineData(810038, false)]
    public void With_a_full_bag_or_nothing_to_draw_no_item_comes_and_the_fight_still_ends(int oid, bool isBagFull)
    {
        using var fight = new EnemyFight(oid);
        // A limit of 0 leaves no room even in an empty bag; in the other case the odds are
        // cleared, so there is nothing to draw from.
        if (isBagFull)
            GamePlayInfo.Current.MaxConsumableNum = 0;
        else
            GamePlayInfo.Current.CurrentGameData.ItemRarityBasicProbability.Clear();
        // The empty string shows that the step ran to its end and changed nothing; had it broken
        // off, "no death step" would have remained.
        Assert.Equal("", Rattle(fight, fight.Kill));
    }

    [Theory]
    [InlineData(810048, 0, "crystals +10")]
    [InlineData(810048, 1, "")]
    [InlineData(810050, 1, "")]
    public void A_wound_spoils_the_perfect_kill_even_when_it_has_healed(int oid, float wound, string change)
    {
        using var fight = new EnemyFight(oid);
        fight.Hit(wound);
        // The heal gives back exactly what the blow took, so current health cannot tell a wounded
        // enemy from an unhurt one. A blow of 0 still leaves the kill perfect.
        fight.Stats.ModifyHealthPoints(wound);
        Assert.Equal(change, Rattle(fight, fight.Kill));
    }

    [Theory]
    [InlineData(820014, Prince, "songs +3", "圣僧的歌颂")]
    [InlineData(820015, Monk, "phantoms +3", "王子的幻影")]
    [InlineData(820014, 830001, "", "</color>")]
    public void A_carrier_drops_the_tokens_of_the_players_side_if_there_is_one(int oid, int guardian, string change, string endOfRule)
    {
        using var fight = new EnemyFight(oid);
        // The tokens are those of the side against the guardian: the Prince brings songs, the Monk
        // brings phantoms. 830001 is neither of them, so nothing is dropped.
        GamePlayInfo.Current.CurrentLocationBossOid = guardian;
        Assert.EndsWith(endOfRule, fight.Unit.UniqueScript.GetConditionalDescriptions().Single().content);
        Assert.Equal(change, Rattle(fight, fight.Kill));
        // Without a side to choose, no nameless material with number 0 may slip into the
        // inventory.
        Assert.DoesNotContain(GamePlayInfo.Current.DungeonInventoryMaterials, material => material.oid == 0);
    }

    [Theory]
    [InlineData(0, "crystals +150")]
    [InlineData(3, "")]
    [InlineData(4, "crystals -50")]
    public void The_purse_is_settled_as_it_stands(int turns, string change)
    {
        using var fight = new EnemyFight(820023);
        GamePlayInfo.Current.CrystalCount = 500;
        // The rows fit 150 − 50 × turns, which gives 150, 0 and −50. Starting with 500 crystals
        // leaves enough to take from.
        fight.BlowsOfTurns(turns + 1);
        Assert.Equal(turns < 4, ((ElitEnemy820023)fight.Unit.UniqueScript).CrystalImage!.Active);
        Assert.Equal(change, Rattle(fight, fight.Kill));
    }

    [Fact]
    public void The_idler_leaves_after_its_third_turn_and_takes_all_its_gold_along()
    {
        using var fight = new EnemyFight(810040);
        int gold = GamePlayInfo.Current.GoldCount;
        Assert.Equal("- | - | -", fight.BlowsOfTurns(3));
        Assert.Equal(1, fight.Unit.CurrentStatusDict[EnemyStatusType.CountDown].countdownValue);
        // Killing 810040 pays 10 gold, as the first table lists, so an unchanged count shows that
        // its leaving wins the fight without that payment.
        Assert.Equal((0, true, gold), (fight.EndTurn(), BattleArena.IsWon, GamePlayInfo.Current.GoldCount));
    }

    [Theory]
    [InlineData(810031, "哀面伶")]
    [InlineData(810034, "怒面伶")]
    public void A_mask_gets_up_twice_pays_a_token_each_time_and_leaves_out_that_attack(int oid, string otherFace)
    {
        using var fight = new EnemyFight(oid);
        GamePlayInfo.Current.CurrentLocationBossOid = Prince;
        // The array is built before the first blow, so its second entry is the name the mask
        // started with: it changes to the other face and then back.
        foreach ((int revived, string face) in new[] { otherFace, fight.Stats.enemyName }.Index())
        {
            fight.Hit(500);
            Assert.Equal((100, face, revived + 1), (fight.Stats.healthPoint, fight.Stats.enemyName, Numbers()["songs"]));
            // The first turn after a revival deals 0 and the next deals 10, so one attack is left
            // out.
            Assert.Equal((0, 10), (fight.EndTurn(), fight.EndTurn()));
        }
        Assert.False(fight.Unit.CurrentStatusDict.ContainsKey(EnemyStatusType.Resurrection));
        // The tokens were paid at the two revivals, so the final death adds none.
        Assert.Equal("", Rattle(fight, fight.Kill));
    }

    [Fact]
    public void A_heal_after_the_kill_neither_revives_nor_pays_twice()
    {
        using var fight = new EnemyFight(810006);
        int kills = 0;
        GameManager.Instance.OnKillEnemyActions.RegisterTrigger(_ => Task.FromResult(++kills));
        fight.Hit(100);
        fight.Stats.ModifyHealthPoints(50);
        // Neither way of giving health works on a dead unit; if one did, the next blow would count
        // a second kill.
        fight.Stats.SetHealthPoint(1);
        Assert.Equal(0, fight.Stats.healthPoint);
        fight.Hit(100);
        Assert.Equal(1, kills);
    }

    [Fact]
    public void A_rattle_that_fails_is_logged_and_the_unit_goes_all_the_same()
    {
        using var fight = new EnemyFight(810050);
        fight.Game.ExpectsErrors = true;
        // Taking the inventory manager away makes this unit's death step fail.
        DungeonInventoryManager.Instance.DestroyNow();
        fight.Game.Await(fight.Unit.CleanOnDeathAction());
        Assert.NotEmpty(fight.Game.Errors);
        Assert.True(fight.Unit == null);
    }

    /// <summary>What the death step alone changes, as "attack +1".</summary>
    private static string Rattle(EnemyFight fight, Action die)
    {
        // Remains if the step never runs or breaks off, which keeps that case apart from the empty
        // string of a step that changed nothing.
        string changes = "no death step";
        // Held in a local, because a wrapper that read the property again would call itself
        // without end.
        Func<Task> deathStep = fight.Unit.CleanOnDeathAction;
        fight.Unit.CleanOnDeathAction = async () =>
        {
            // Taken as the step begins, so changes made by the blow or by earlier turns are not
            // counted.
            Dictionary<string, float> before = Numbers();
            await deathStep();
            // The changes follow the order of Numbers. The format signs gains and losses and keeps
            // two decimals at most, so a float difference of 1.1 − 1 reads "+0.1".
            changes = string.Join(", ", Numbers().Where(now => now.Value != before[now.Key])
                .Select(now => $"{now.Key} {now.Value - before[now.Key]:+0.##;-0.##}"));
        };
        die();
        return changes;
    }

    /// <summary>
    /// Rattle notices nothing that is not listed here. The keys are fixed, so one snapshot can be
    /// looked up with the keys of another.
    /// </summary>
    private static Dictionary<string, float> Numbers() => new()
    {
        ["attack"] = BattleArena.Player.attackPower,
        ["multiplier"] = BattleArena.Player.attackMultiplier,
        ["health"] = BattleArena.Player.healthPoints,
        ["crystals"] = GamePlayInfo.Current.CrystalCount,
        ["gold"] = GamePlayInfo.Current.GoldCount,
        ["items"] = GamePlayInfo.Current.DungeonInventoryConsumables.Count,
        ["songs"] = Area3FactionMaterialHelper.GetMaterialCount(Area3FactionMaterialHelper.MonkSongMaterialOid),
        ["phantoms"] = Area3FactionMaterialHelper.GetMaterialCount(Area3FactionMaterialHelper.PhantomPrincessMaterialOid),
        ["diluted"] = VenomTests.Count(Venom.DilutedOid),
        ["deadly"] = VenomTests.Count(Venom.DeadlyOid),
    };
}
