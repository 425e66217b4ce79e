/*
 * Compares what an enemy announces with what is really set up against the player. The main test
 * runs over nearly the whole enemy catalogue, plays up to seven turns with each and gathers
 * mismatches in the damage figure and the status entries. Two smaller tests cover the recovery
 * skill, which must announce no action, and the wording of skill lines.
 */
namespace Game.Tests.Enemies;

public sealed class IntentTests
{
    private const int Turns = 7;
    private const int BurnsPastTheSlots = 810020;

    /// <summary>
    /// One enemy is filtered out, because the test below takes its expected damage from the slots
    /// alone. Enemies added to the catalogue join the test by themselves.
    /// </summary>
    public static TheoryData<int> Enemies => [.. EnemyCard.All.Select(card => card.Id).Where(oid => oid != BurnsPastTheSlots)];

    [Theory]
    [MemberData(nameof(Enemies))]
    public void The_intent_tells_the_blows_on_the_slots_and_the_card_every_sign_above_them(int oid)
    {
        // The trigger is registered during set-up, so it reaches the enemy as it is generated. An
        // attack of 7.3 exposes a figure that is rounded differently in the two places.
        using var fight = new GuardianFight(oid, () => GameGenerateManager.Instance.OnEnemyGeneratedActions.RegisterTrigger(enemy =>
        {
            enemy.attackPower = 7.3f;
            return Task.CompletedTask;
        }));
        // Mismatches are collected rather than asserted one by one, so a failure lists them for
        // all the turns played.
        List<string> lies = [];
        for (int turn = 1; turn <= Turns && !BattleArena.IsOver; turn++)
        {
            fight.Settle();
            fight.Stats.SetEnemyColor(fight.Stats.enemyColor);
            // The intent has to equal the largest single attack, not the sum: blows of 7, 7 and 14
            // call for 14. With no attack on the slots, DefaultIfEmpty makes the expected value 0.
            int blow = fight.Slots.SelectMany(slot => slot.GetDamageAttacks()).Select(attack => attack.damageValue).DefaultIfEmpty().Max();
            if (fight.Unit.CurrentDamage != blow)
                lies.Add($"turn {turn}: {fight.Unit.CurrentDamage} for {blow}");
            lies.AddRange(
                from entry in fight.Unit.EnemyDescriptions
                where entry.section == EnemyInfoSection.Status
                from sign in entry.subDescriptions
                where sign.content == "" || sign.title == "未知状态"
                select $"turn {turn}: nothing on {sign.title}");
            // Status entries may appear only under the one shared title; an entry with a title of
            // its own is reported.
            lies.AddRange(
                from entry in fight.Unit.EnemyDescriptions
                where entry.section == EnemyInfoSection.Status && entry.title != "状态增益"
                select $"turn {turn}: the rule {entry.title} is told without the lens");
            fight.Pass();
        }
        Assert.Empty(lies);
    }

    [Fact]
    public void An_enemy_that_recovers_from_broken_armour_foretells_no_skill()
    {
        using var fight = new EnemyFight(810006);
        // The skill is replaced by hand, so the shown information has to be refreshed before the
        // entries are read.
        fight.Unit.UniqueScript.currentSkill = new EnemyUniqueScriptBase.RecoverSkill();
        fight.Unit.SyncCurrentEnemyShowInfoWithoutAttack(isCharging: false);
        Assert.DoesNotContain(fight.Unit.EnemyDescriptions, entry => entry.section == EnemyInfoSection.Action);
    }

    [Fact]
    public void A_line_names_a_skill_as_used_or_triggered_and_its_damage_only_if_it_has_any()
    {
        using var game = new TestGame();
        const EnemyDialogImageType Attack = EnemyDialogImageType.Attack;

        Assert.Equal("释放：<color=#E7B252>咬</color>□×4", Read(EnemyDialogStaticConfig.GetTemplateWithUse("咬", Attack, 4)));
        Assert.Equal("释放：<color=#E7B252>咬</color>□", Read(EnemyDialogStaticConfig.GetTemplateWithUseNoAttack("咬", Attack)));
        Assert.Equal("触发：<color=#E7B252>咬</color>□", Read(EnemyDialogStaticConfig.GetTemplateWithTriggerNoAttack("咬", Attack)));

        // Parts with an image become a square, which lets one string check both the text and the
        // place of the icon.
        static string Read(List<DialogContent> line) =>
            string.Concat(line.Select(part => part.imageSprite is null ? part.dialogContent : "□"));
    }
}
