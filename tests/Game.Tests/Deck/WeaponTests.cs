/*
 * Checks how weapons, slots and skills are loaded and built, and how an attack's effect and a
 * mark's outcome text are chosen. The loading tests put JSON under an address with Assets.Put,
 * wait for WeaponLoader on the test game and then inspect the weapon. Skills come from
 * WeaponSkillFactory by id and slot bonuses from SlotLevelConfigManager by kind and level, so a
 * test must register its own before the lookup that should see them.
 */
namespace Game.Tests.Deck;

public sealed class WeaponTests
{
    [Fact]
    public void Weapons_are_read_leniently_and_built_anew_each_time()
    {
        using var game = new TestGame();
        // Both records claim id 1 and the later one wins, since it alone has a slot and skills.
        // Its lower-case "random" ends up as Sequential, the slot type written as the string "3"
        // is read as AttackPower, and the unknown skill is dropped, which leaves one.
        Assets.Put("weapons", """
            { "weapons": [
                { "weaponId": 1, "calculationOrder": "Random" },
                { "weaponId": 1, "calculationOrder": "random", "slots": [{ "slotType": "3" }], "skillIds": ["ThreeColorSword", "unknown"] }
            ] }
            """);
        game.Await(WeaponLoader.LoadAllWeaponsToCacheAsync("weapons"));

        Weapon weapon = WeaponLoader.GetWeaponById(1)!;

        Assert.Equal(
            (WeaponCalculationOrder.Sequential, WeaponSlotType.AttackPower), (weapon.calculationOrder, weapon.slots.Single().slotType));
        Assert.Single(weapon.skills);
        // Two lookups must not share slot objects, or raising a slot's level on one weapon would
        // raise it on the other.
        Assert.NotSame(weapon.slots[0], WeaponLoader.GetWeaponById(1)!.slots[0]);
    }

    [Fact]
    public void A_weapon_of_its_own_file_can_name_a_skill_that_was_registered_later()
    {
        using var game = new TestGame();
        IWeaponSkill skill = WeaponSkillFactory.CreateSkill("ThreeColorSword")!;
        // The delegate hands back this very instance, so the comparison below shows that the
        // loaded weapon got its skill through this registration.
        WeaponSkillFactory.RegisterSkill("Later", () => skill);
        Assets.Put("sword", """{ "weaponId": 7, "skillIds": ["Later"] }""");
        // Nothing is put under "spear": that load has to end in null instead of an exception, and
        // must not disturb the one that runs beside it.
        game.ExpectsErrors = true;

        Task<Weapon?> sword = WeaponLoader.LoadWeaponAsync("sword"), missing = WeaponLoader.LoadWeaponAsync("spear");
        game.Await(Task.WhenAll(sword, missing));

        Assert.Equal([skill], sword.Result!.skills);
        Assert.Null(missing.Result);
    }

    [Fact]
    public void Merged_texts_get_one_line_break_between_them_and_none_for_empty_ones()
    {
        using var game = new TestGame();
        DialogContent one = DialogContent.Text("一"), two = DialogContent.Text("二");
        // The null and the empty lists add neither text nor break, so six inputs give three
        // entries: one, a break, two.
        List<DialogContent> merged = MarkDialogStaticConfig.MergeComposites([[], [one], null, [], [two], []]);
        Assert.Equal((3, one, two), (merged.Count, merged[0], merged[2]));
    }

    [Fact]
    public void Slots_have_five_levels()
    {
        using var game = new TestGame();
        var slot = new WeaponSlot(1, WeaponSlotType.AttackMultiplier, 0);
        // The calls run from left to right on the same slot. Levels 0 and 6 are refused, 4 is
        // taken, the first upgrade reaches 5 and the second is refused, so the bonus below is that
        // of level 5.
        Assert.Equal(
            [false, false, true, true, false], [slot.SetLevel(0), slot.SetLevel(6), slot.SetLevel(4), slot.Upgrade(), slot.Upgrade()]);
        Assert.Equal((0.5f, "攻击倍率 +50%"), (slot.GetLevelBonus(), slot.GetCurrentLevelConfig()!.description));
    }

    /// <summary>
    /// The rows pin the order of the rules. With the strong attack icon, the debuff 自爆毒 still gives
    /// the souls effect, and the icon gives the slash when there is no debuff. A red lock gives no
    /// effect even beside a debuff.
    /// </summary>
    [Theory]
    [InlineData(null, null, "AttackInWeaponSlot")]
    [InlineData("red_lock_icon", "毒", null)]
    [InlineData("strong_attack_icon", "自爆毒", "SoulsInWeaponSlot")]
    [InlineData("strong_attack_icon", null, "SlashInWeaponSlot")]
    [InlineData(null, "蛛网防御", "PoisonInWeaponSlot")]
    [InlineData(null, "格挡", "GuardianInWeaponSlot")]
    public void The_first_rule_that_fits_chooses_an_attacks_effect(string? icon, string? debuff, string? effect)
    {
        using var game = new TestGame();
        Sprite? picture = icon is null ? null : Sprites.Get(icon);
        Assert.Equal(effect, SlotAttackInfo.GetActionEffect(
            debuff is null ? SlotAttackInfo.CreateDamage(1, picture) : SlotAttackInfo.CreateDebuff(debuff, "", picture)));
    }

    /// <summary>
    /// 7.5 becomes 8 but 6.5 becomes 6, as both go to the even neighbour. The lucky row shows the
    /// rolled 2, not the mark's 9.
    /// </summary>
    [Theory]
    [InlineData(NumberType.Electro, 7.5f, "攻击力<color=#FF8C42>+8</color>")]
    [InlineData(NumberType.Heal, 6.5f, "生命值<color=#57DA82>+6</color>")]
    [InlineData(NumberType.Lucky, 9, "攻击力<color=#FF8C42>+2</color>，奇物水晶+10")]
    [InlineData(NumberType.Normal, 9, "")]
    public void Outcomes_round_halves_to_even(NumberType type, float value, string text)
    {
        using var game = new TestGame();
        MistNumber mark = new SceneObject().Add<MistNumber>(one => one.finalValue = value);
        Assert.Equal(text, MarkDialogStaticConfig.GetMechanismOutcomeText(type, mark, rolledLuckyValue: 2));
    }

    [Fact]
    public void The_starter_weapon_has_a_slot_of_each_kind_and_a_kind_can_be_given_other_levels()
    {
        using var game = new TestGame();
        Weapon starter = WeaponFactory.CreateStarterWeapon();
        // Just level 1 is registered, yet the query below asks for level 2 and still gets its 7.
        SlotLevelConfigManager.RegisterConfigs(
            WeaponSlotType.ActionPoint, new SlotTypeLevelConfigs(WeaponSlotType.ActionPoint, [new() { level = 1, bonusValue = 7 }]));

        Assert.Equal(
            [(1, 0, 10f), (2, 1, 0.2f), (3, 2, 7f)],
            starter.slots.Select(slot => (slot.slotId, slot.slotIndex, SlotLevelConfigManager.GetBonusForLevel(slot.slotType, 2))));
        Assert.Empty(starter.GetSkills());
    }

    /// <summary>
    /// Both names contain 毒, so 自爆 has to be decided before plain poison.
    /// </summary>
    [Theory]
    [InlineData("毒素团", "PoisonInWeaponSlot")]
    [InlineData("剧毒自爆", "SoulsInWeaponSlot")]
    public void A_debuff_without_an_icon_gets_its_effect_by_its_name(string debuff, string effect) =>
        Assert.Equal(effect, SlotAttackInfo.GetDefaultEffectForDebuff(debuff));

    [Fact]
    public void Every_listed_skill_can_be_made_and_a_weapon_follows_the_saved_speed()
    {
        using var game = new TestGame();
        Preferences.SetFloat("Settings_Anim_Speed", 2);

        // Assert.All passes on an empty list, so a known id is looked for first.
        Assert.Contains("ThreeColorSword", WeaponSkillFactory.GetAllSkillIds());
        Assert.All(WeaponSkillFactory.GetAllSkillIds(), id => Assert.NotNull(WeaponSkillFactory.CreateSkill(id)));
        Assert.Equal(2, WeaponManager.GetAnimSpeedMultiplier());
    }
}
