namespace Game.Tests.Fixtures;

/// <summary>A sparring against a guardian or follower of 1200 hit points and 10 attack. The player has 1000 of 2000 and 1 attack.</summary>
internal sealed class GuardianFight(int oid, Action? before = null, string hand = GuardianFight.Hand) : Sparring(hand, plan => plan with
{
    EnemyOid = oid,
    HealthPoints = 2000,
    AttackPower = 1,
    Energy = 999,
    BeforeFight = Arm + before,
})
{
    public const string Hand = "Y1 R1 B1 R10 Y10";
    public const float Health = 1200;

    public NormalEnemyController Unit => BattleArena.Enemy;

    public NormalEnemyStatus Stats => Unit.BasicData;

    public List<SubChildEnemy> Children => Unit.ChildEnemys;

    public List<WeaponSlot> Slots => [.. SlotPlacement.All().Select(index => WeaponManager.Instance.GetSlotUIController(index)!.bindSlot!)];

    /// <summary>The blows on the slots from the left, as "10 10"; empty when there are none.</summary>
    public string Blows => string.Join(' ', Slots.SelectMany(slot => slot.GetDamageAttacks()).Select(blow => blow.damageValue));

    public List<int> Attacked => WeaponManager.Instance.GetDamageAttackingSlotIndices();

    /// <summary>-1 when no slot carries the debuff.</summary>
    public int SlotOf(string debuff) => Slots.FindIndex(slot => slot.currentAttacks.Exists(attack => attack.debuffType == debuff));

    public int MarksOf(int itemOid) => MarkDeckService.Instance.DeckManager!.RunMarks.Count(mark => mark.itemMarkSO?.oId == itemOid);

    public void Put(string mark, int slot) => Slot(string.Concat(Enumerable.Repeat("- ", slot)) + mark);

    /// <summary>Puts any mark of the hand under an offer, of the colour that it asks for or of another, and ends the turn.</summary>
    public void Answer(string offer, bool rightly = true)
    {
        int slot = SlotOf(offer);
        string rule = Slots[slot].currentAttacks.Find(attack => attack.debuffType == offer)!.debuffDescription!.content;
        MistNumber mark = BattleArena.Hand.First(held => held.itemMarkSO is null);
        mark.colorType = new[] { ColorType.Yellow, ColorType.Red, ColorType.Blue }
            .First(one => rule.Contains(EnemyWords.NameOf(one)) == rightly);
        Assert.True(BattleArena.Slot(mark, slot));
        Pass();
    }

    public void Pass(int turns = 1)
    {
        for (int turn = 0; turn < turns; turn++)
        {
            Assert.False(BattleArena.IsOver);
            Game.Await(BattleArena.EndTurnAsync(), seconds: 90);
        }
    }

    /// <summary>What is seen in this turn and the following ones, as "a | b".</summary>
    public string Watch(int turns, Func<object> look) => string.Join(" | ", Enumerable.Range(0, turns).Select(turn =>
    {
        Pass(Math.Min(turn, 1));
        return look();
    }));

    public void Call(string action)
    {
        Game.Await(Unit.SpecialAction(action));
        Settle();
    }

    /// <summary>Lets all that nobody awaits come to its end.</summary>
    public void Settle() => Game.Await(Time.After(5000));

    public void Hit(float damage)
    {
        Game.Await(Unit.onDamage(damage));
        Settle();
    }

    /// <summary>As an overloaded mark does it, with the hit that follows.</summary>
    public void BreakArmor()
    {
        Stats.SetCurrentArmor(0);
        Unit.currentStatus = EnemyStatus.BreakArmor;
        WeaponManager.Instance.ClearAllSlotAttacks();
        Hit(1);
    }

    public void Win()
    {
        Game.Await(Unit.onDamage(1e6f));
        Pass();
        Assert.True(BattleArena.IsWon);
    }

    private static void Arm() => GameGenerateManager.Instance.OnEnemyGeneratedActions.RegisterTrigger(enemy =>
    {
        enemy.healthPoint = enemy.maxHealthPoint = enemy.healthPointRate = Health;
        enemy.attackPower = 10;
        return Task.CompletedTask;
    });
}
