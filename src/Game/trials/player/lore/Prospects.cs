namespace Game;

/// <summary>
/// Weighs all that a run offers in one measure: the logarithm of the damage that the player will deal some rooms from now,
/// and the same for how long they will last. 0.1 is about a tenth stronger.
/// </summary>
public sealed class Prospects
{
    private const float MarksATurn = 2.6f;
    private const float UsualOverloadShare = 0.4f;
    private const float EffectPreference = 1.4f;
    private const float ColorPreference = 2;

    /// <summary>What the attack gains in a turn anyway, from drops and blessings to come.</summary>
    private const float UsualGrowth = 1;

    private const float HealthWeight = 0.8f;
    private const float TurnsBetweenRests = 7;
    private const float TagWorth = 0.4f;
    private const float IronWorth = 0.15f;

    /// <summary>How many rooms ahead the blows are reckoned that it must stand.</summary>
    private const int RoomsAhead = 3;

    /// <summary>The share of what the marks could block that meets a blow.</summary>
    private const float BlockedShare = 0.5f;

    /// <summary>No mark blocks more than the blow on its slot; now and then a second slot is hit.</summary>
    private const float BlowsATurn = 1.3f;

    private static readonly ColorType[] leanings = [ColorType.None, ColorType.Yellow, ColorType.Red, ColorType.Blue];

    private readonly List<MarkEntity> deck = GamePlayInfo.Current.RunMarkEntities;
    private readonly Build build;
    private readonly float now;

    public Prospects()
    {
        build = new Build(Standing.Graces);
        now = WorthOf(build, deck);
    }

    public Standing Standing { get; } = new();

    /// <summary>What a turn usually deals now.</summary>
    public float UsualDamage
    {
        get
        {
            Reckoning turn = build.Reckon(new Reckoning(UsualUse(deck, ColorType.None), Standing, deck));
            return Standing.Multiplier * turn.Factor * (Standing.Attack + turn.Damage + MarkDamageOf(turn.Use, turn.Use.Points));
        }
    }

    public float GainOf(Lore boon) => WorthOf(build, deck, boon) - now;

    /// <summary>Of having this deck in place of the run's.</summary>
    public float GainOf(IReadOnlyList<MarkEntity> otherDeck) => WorthOf(build, otherDeck) - now;

    /// <summary>With no slot free, a grace is taken for the one that would be missed least.</summary>
    public (float Gain, RogueBuffBase? GivenUp) BestUseOf(RogueBuffBase offered) =>
        Standing.FreeSlots > 0 || offered.rogueLogicType == BuffLogicType.PrayerBuff || Standing.Graces.Count == 0
            ? (GainOf(offered, givenUp: null), null)
            : Standing.Graces.Select(grace => (Gain: GainOf(offered, grace), grace)).MaxBy(swap => swap.Gain);

    private float GainOf(RogueBuffBase offered, RogueBuffBase? givenUp) =>
        WorthOf(new Build(Standing.Graces.Where(grace => grace != givenUp).Append(offered)), deck) - now
        - TagWorth * (givenUp?.tags.Count ?? 0);

    // A player steers towards the colour that their blessings like.
    private float WorthOf(Build blessings, IReadOnlyList<MarkEntity> marks, Lore? boon = null) => leanings.Max(leaning =>
    {
        Reckoning turn = blessings.Reckon(new Reckoning(UsualUse(marks, leaning), Standing, marks));
        return WorthOf(boon?.Invoke(turn) ?? turn, marks);
    });

    private float WorthOf(Reckoning turn, IReadOnlyList<MarkEntity> marks)
    {
        float ahead = Standing.TurnsAhead;
        float points = turn.Use.Points + ahead * turn.MarkPoints * turn.Use.Marks / Math.Max(1, marks.Count);
        float attack = Standing.Attack + turn.Damage + ahead * (UsualGrowth + turn.Attack) + MarkDamageOf(turn.Use, points);
        int irons = marks.Count(mark => mark.numberType.Contains(NumberType.Iron));
        float damage = MathF.Log(MathF.Max(1, attack) * turn.Factor) + ahead * turn.Growth + IronWorth * irons;
        return damage + HealthWeight * MathF.Log(StaminaOf(turn, points)) + ahead * turn.Crystals * Standing.CrystalWorth + turn.WorthOnce;
    }

    /// <summary>The hit points that it can lose until the next rest, with what it heals and blocks on the way.</summary>
    private float StaminaOf(Reckoning turn, float points)
    {
        float most = Standing.MaxHealth + turn.MaxHealthOnce;
        float health = Math.Clamp(Standing.Health + turn.HealthOnce, 1, MathF.Max(1, most));
        float blow = Standing.StrengthOf(Standing.Room + RoomsAhead).Attack;
        float mended = MathF.Min(turn.Healed - turn.Burnt, blow) + BlockedShare * MathF.Min(points / MarksATurn, BlowsATurn * blow);
        return MathF.Max(1, (health + most + Standing.TurnsAhead * turn.MaxHealth) / 2 + TurnsBetweenRests * mended);
    }

    private float MarkDamageOf(TurnUse use, float points)
    {
        if (!Standing.MultipliesByColor || use.Marks == 0)
            return points;
        float each = points / use.Marks;
        float ofOneColor = MathF.Max(use.Yellow, MathF.Max(use.Red, use.Blue)) / use.Marks;
        return points + ofOneColor * each * each * (1 + ofOneColor * ofOneColor * each);
    }

    private TurnUse UsualUse(IReadOnlyList<MarkEntity> marks, ColorType leaning)
    {
        var use = new TurnUse { IsUsual = true };
        float overloaded = Standing.CanOverload ? UsualOverloadShare : 0;
        float all = marks.Sum(LikingFor);
        foreach (MarkEntity mark in marks.Where(mark => mark.markType == MarkType.Number))
        {
            float times = MarksATurn * LikingFor(mark) / all;
            use.Add(mark.colorType, SeenMark.EffectOf(mark.numberType), mark.markNumber, times, overloaded);
        }
        return use;

        float LikingFor(MarkEntity mark) =>
            (NumberTypeSemantics.HasActiveType(mark.numberType) ? EffectPreference : 1) * (mark.colorType == leaning ? ColorPreference : 1);
    }
}
