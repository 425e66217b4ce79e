/*
 * Turns a story into calls on a sparring and reads the outcome back as text. The constructor first
 * picks "hand" and "enemy" out of the story, because the base class needs them before any step can
 * run. It then runs the steps in order, each awaited and followed by one frame. Read looks up each
 * name of the expected text through ValueOf, and names unknown there go to the base class.
 */
namespace Game.Tests.Blessings;

/// <summary>
/// A sparring told in words, as "hand R1 Y2; 3x play R1 Y2!; heal 7". The blessing is taken at the step "take", or else at the start.
/// </summary>
internal sealed class Situation : Sparring
{
    /// <summary>
    /// The class name of the blessing's logic, which Owned compares with the type of each owned
    /// blessing.
    /// </summary>
    private readonly string subject;
    /// <summary>
    /// Null until a step "roll". After that it stays, so later events are rigged with it too, until
    /// another "roll" replaces it.
    /// </summary>
    private ulong? riggedSeed;
    /// <summary>
    /// Holds the last "play" only: after "3x play" it is the damage of the third.
    /// </summary>
    private float damage;

    public Situation(string subject, string story) : base(Setting(story, "hand") ?? PlainHand, plan => Stage(plan, story))
    {
        // Both must come before the first step: "take" needs the subject, and the rigging is
        // registered ahead of the blessings that the story grants.
        this.subject = subject;
        RigDraws();
        string[] steps = story.Split("; ", StringSplitOptions.RemoveEmptyEntries);
        foreach (string step in steps.Contains("take") ? steps : ["take", .. steps])
            Do(step);
    }

    private static DungeonInventoryManager Bag => DungeonInventoryManager.Instance;

    /// <summary>
    /// Throws when the blessing is not owned, so a story that ends with losing it cannot ask for
    /// "counter" or "value".
    /// </summary>
    private RogueBuffBase Subject => Owned(subject);

    /// <summary>Reads what is named in "attack=12 counter=4/6" and writes it down in the same way.</summary>
    public string Read(string expected) => string.Join(' ',
        from pair in expected.Split(' ')
        let name = pair.Split('=')[0]
        select $"{name}={ValueOf(name)}");

    public void Do(string step)
    {
        // Only the first space splits, so "3x play R1 R2" gives "3x" and "play R1 R2", and the
        // rest is a whole step again.
        string[] words = step.Split(' ', 2);
        string rest = words.ElementAtOrDefault(1) ?? "";
        // The word must be a number followed by x. Any other word goes on to Start, which throws
        // if it knows no such verb.
        if (words[0] is [.. var times, 'x'] && int.TryParse(times, out int count))
        {
            // Each repeat is a step of its own, with its own wait and frame.
            for (int time = 0; time < count; time++)
                Do(rest);
            return;
        }
        Game.Await(Start(words[0], rest));
        // A blessing listens from the frame after its grant.
        Game.Step();
    }

    /// <summary>
    /// Gives what follows the name in the first step that begins with it: "hand R1 Y2" gives "R1
    /// Y2". Null if there is none, and then the plain hand or the given plan stands.
    /// </summary>
    private static string? Setting(string story, string name) =>
        story.Split("; ").FirstOrDefault(step => step.StartsWith($"{name} "))?[(name.Length + 1)..];

    private static BattlePlan Stage(BattlePlan plan, string story) =>
        Setting(story, "enemy") is { } oid ? plan with { EnemyOid = int.Parse(oid) } : plan;

    /// <summary>
    /// Runs the action at once and returns a finished task, so that plain calls fit among the
    /// awaited ones in Start.
    /// </summary>
    private static Task Now(Action action)
    {
        action();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Tries seeds from 0 upwards until the first draw comes within 0.0004 of the value. That is
    /// close enough to keep 0.499 and 0.501 on their own sides of one half. The value must be one
    /// that the source can draw, for the search has no other end.
    /// </summary>
    private static ulong SeedThatDraws(float value)
    {
        ulong seed = 0;
        while (MathF.Abs(new RandomSource(seed).Value() - value) > 0.0004f)
            seed++;
        return seed;
    }

    /// <summary>
    /// The first letter of the colour, the number, then each effect after a colon, as in "R4:Burn".
    /// </summary>
    private static string Written(ColorType color, float number, List<NumberType> effects) =>
        $"{$"{color}"[0]}{number}{string.Concat(effects.Select(effect => $":{effect}"))}";

    /// <summary>
    /// "hand" and "enemy" do nothing here because the constructor has already used them. "lose"
    /// without a name loses the blessing under test.
    /// </summary>
    private Task Start(string verb, string what) => verb switch
    {
        "hand" or "enemy" => Task.CompletedTask,
        "take" => Gain(subject),
        "gain" => Gain(what),
        "lose" => RogueManager.Instance.removeRogueBuff(Owned(what == "" ? subject : what)),
        "reverse" => Now(() => RogueManager.Instance.UpdateBuffOrder(
            [.. Run.OwnedBuffs.OrderByDescending(owned => owned.RuntimeOrder).Select(owned => owned.InstanceId)])),
        "skip" => Now(GameManager.Instance.AbandonSelectBuff),
        "play" => Now(() => damage = Play(what)),
        "win" => BattleArena.WinAsync(),
        "next" => BattleArena.NextFightAsync(),
        "restart" => Now(Restart),
        "heal" => Player.ModifyHealthPoints(float.Parse(what)),
        "hurt" => Player.ModifyHealthPoints(-float.Parse(what)),
        "earn" => CrystalGainPresenter.GainNormalWithoutAnimationAsync(int.Parse(what), CrystalGainSourceKind.RoomReward),
        "buy" => DungeonShopManager.Instance.OnBuyItemAction.InvokeTriggers(new ItemSO(), int.Parse(what)),
        "hold" => Bag.ObtainItemByOid(int.Parse(what), 1),
        "use" => Bag.UseItem(Bag.GetItemInInventoryByOId(int.Parse(what))),
        "spend" => Bag.UseItem(Bag.GetItemInInventoryByOId(ItemSO.ShopOrbOid), int.Parse(what)),
        "apply" => Bag.UseItemDirectly(int.Parse(what)),
        "roll" => Now(() => riggedSeed = SeedThatDraws(float.Parse(what))),
        "set" => Now(() => Set(what.Split(' ')[0], float.Parse(what.Split(' ')[1]))),
        _ => throw new ArgumentException($"There is no step \"{verb}\"."),
    };

    /// <summary>One of the player's numbers, or else a parameter of the blessing.</summary>
    private void Set(string name, float value)
    {
        // Only the last arm needs the blessing to be owned. That is why "set crystals 120; take"
        // works before the grant, while "set markCount 9" must come after it.
        Action set = name switch
        {
            "attack" => () => Player.attackPower = value,
            "lasting" => () => Player.attackMultiplier = value,
            "health" => () => Player.healthPoints = value,
            "maxHealth" => () => Player.maxHealthPoints = value,
            "crystals" => () => Run.CrystalCount = (int)value,
            "orbs" => () => DungeonShopManager.RestoreShopOrbInventoryCount((int)value),
            "burns" => () => Run.NumberEffectCounters[NumberType.Burn] = (int)value,
            _ => () => Subject.rogueLogic.SetParam(name, value),
        };
        set();
    }

    /// <summary>
    /// The damage is cast to long so that a large float is written in full, as 2147483648, without
    /// an exponent. The hand is sorted by uid, while the deck keeps its own order. "held" leaves
    /// out the shop orbs, which "orbs" counts. Other numbers are rounded to three decimals at most.
    /// </summary>
    private object ValueOf(string name) => name switch
    {
        "damage" => (long)damage,
        "counter" => $"{Subject.rogueLogic.CounterNumerator}/{Subject.rogueLogic.CounterDenominator}",
        "spent" => !Subject.EnableStatus,
        "value" => Subject.crysTalValue,
        "sale" => DungeonShopManager.GetSellPriceForBuff(Subject),
        "deck" => string.Join(',', Run.RunMarkEntities.Select(mark => Written(mark.colorType, mark.markNumber, mark.numberType))),
        "hand" => string.Join(',',
            BattleArena.Hand.OrderBy(mark => mark.uid).Select(mark => Written(mark.colorType, mark.RuntimeValue, mark.numberType))),
        "orbs" => DungeonShopManager.GetShopOrbCount(),
        "held" => string.Join(',', Run.DungeonInventoryConsumables.Where(item => item.oId != ItemSO.ShopOrbOid)
            .Select(item => $"{item.oId}*{item.collapseNum}{string.Concat(item.tags.Select(tag => $":{tag.GetType().Name}"))}")),
        "used" => string.Join(',', Run.DungeonInventoryConsumableUsage.Select(use => $"{use.Oid}*{use.Count}")),
        "rarities" => string.Join(',', Run.OwnedBuffs.Select(owned => owned.buffRarity).Order()),
        "gods" => string.Join(',', Run.OwnedBuffs.Select(owned => owned.rogueType).Order()),
        "tags" => string.Join(',', Run.OwnedBuffs.SelectMany(owned => owned.tags).Select(tag => tag.GetType().Name)),
        "prayers" => Run.SelectedPreyerBuffs.Count,
        "slots" => Run.MaxGraceBuffNum,
        "options" => Run.OpenBuffRandNum,
        "bag" => Run.MaxConsumableNum,
        "wares" => Run.ShopItemNum,
        "price" => Run.GetCurrentShopPricePercent(),
        "lost" => BattleArena.IsLost,
        _ => $"{this[name]:0.###}",
    };

    /// <summary>
    /// With several of the same kind, this is the first one in the list of owned blessings.
    /// </summary>
    private RogueBuffBase Owned(string script) => Run.OwnedBuffs.First(owned => owned.rogueLogic.GetType().Name == script);

    private Task Gain(string script)
    {
        // Rigged before the grant, so that a draw made while the blessing is being granted is
        // fixed too, as in "roll 0.499; take". Duplicates are allowed for stories such as "3x gain
        // CrazyHunt".
        Rig().Forget();
        return RogueManager.Instance.AddRogueBuff(BattleArena.Blessing(BlessingDefinitions.OidOf(script)), allowDuplicate: true);
    }

    /// <summary>After a step "roll", that is the first draw of the blessings in each of these events.</summary>
    private void RigDraws()
    {
        // A blessing that draws in some other event needs that event registered here before "roll"
        // can choose its draw.
        RogueActionHandler events = RogueActionHandler.Instance;
        events.RegistOnSoulRelease(_ => Rig());
        events.RegistOnSlotMarkProcessed((_, _) => Rig());
        events.RegistOnGenerateMark(_ => Rig());
        events.RegistOnHealthChangeEnd(_ => Rig());
        events.RegistConsumeUsed(_ => Rig());
    }

    private Task Rig()
    {
        // Reseeding starts the sequence again, so the first draw after each rigged event is the
        // rolled value. Further draws in the same event follow from the seed but are not chosen.
        if (riggedSeed is { } seed)
            Chance.Rules.Reseed(seed);
        return Task.CompletedTask;
    }
}
