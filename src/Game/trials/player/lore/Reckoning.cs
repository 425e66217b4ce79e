namespace Game;

/// <summary>
/// What one turn brings under some blessings, and the words in which <see cref="BlessingLore"/> says so. Amounts are those of
/// one turn, unless a word says "once".
/// </summary>
public sealed class Reckoning(TurnUse use, Standing standing, IReadOnlyList<MarkEntity> deck)
{
    public TurnUse Use => use;

    public Standing Standing => standing;

    public int EffectsInDeck => deck.Count(mark => NumberTypeSemantics.HasActiveType(mark.numberType));

    /// <summary>The bonus that the text of the blessing in question shows now.</summary>
    public float Bonus { get; set; }

    public float Damage { get; private set; }
    public float Factor { get; private set; } = 1;
    public float Attack { get; private set; }

    /// <summary>The logarithm of what the multiplier is multiplied by for good.</summary>
    public float Growth { get; private set; }

    public float MarkPoints { get; private set; }
    public float Healings { get; private set; }
    public float Healed { get; private set; }
    public float Burnt { get; private set; }
    public float MaxHealth { get; private set; }
    public float Crystals { get; private set; }
    public float HealthOnce { get; private set; }
    public float MaxHealthOnce { get; private set; }

    /// <summary>In the measure of <see cref="Prospects"/>.</summary>
    public float WorthOnce { get; private set; }

    /// <summary>The share of the healings that goes past the maximum.</summary>
    public float Overflow => use.IsUsual ? Math.Clamp(Healed / 10, 0.2f, 0.8f) : standing.MissingHealth < Healed ? 1 : 0;

    /// <summary>How often something happens in this turn that the marks have no say in.</summary>
    public float Usually(float times) => use.IsUsual ? times : 0;

    public Reckoning Adds(float damage)
    {
        Damage += damage;
        return this;
    }

    public Reckoning Multiplies(float factor, float share = 1)
    {
        Factor *= 1 + (factor - 1) * share;
        return this;
    }

    public Reckoning Grows(float attack)
    {
        Attack += attack;
        return this;
    }

    public Reckoning Compounds(float factor, float times)
    {
        Growth += times * MathF.Log(factor);
        return this;
    }

    /// <summary>Multiplies by the <see cref="Bonus"/>, which grows by a step up to a limit.</summary>
    public Reckoning Ripens(float step, float most = float.MaxValue)
    {
        float grown = MathF.Min(most, Bonus + step * (use.IsUsual ? standing.TurnsAhead : 1));
        return Multiplies(1 + (use.IsUsual ? grown : Bonus)).Compounds((1 + grown) / (1 + Bonus), use.IsUsual ? 0 : 1);
    }

    /// <summary>Adds points to the marks of the deck for good.</summary>
    public Reckoning RaisesMarks(float points)
    {
        MarkPoints += points;
        return this;
    }

    /// <summary>In the turns to come, so many of the used marks will have got this effect.</summary>
    public Reckoning Brings(NumberType effect, float marks, float value = 3)
    {
        use.AddEffect(effect, Usually(marks), value);
        return this;
    }

    public Reckoning Heals(float times, float points)
    {
        Healings += times;
        Healed += times * points;
        return this;
    }

    public Reckoning Burns(float points)
    {
        Burnt += points;
        return this;
    }

    public Reckoning Toughens(float maxHealth)
    {
        MaxHealth += maxHealth;
        return this;
    }

    public Reckoning Earns(float crystals)
    {
        Crystals += crystals;
        return this;
    }

    public Reckoning HealsOnce(float points)
    {
        HealthOnce += points;
        return this;
    }

    public Reckoning ToughensOnce(float maxHealth)
    {
        MaxHealthOnce += maxHealth;
        return this;
    }

    public Reckoning EarnsOnce(float crystals) => Counts(crystals * standing.CrystalWorth);

    /// <summary>For what no other word can say.</summary>
    public Reckoning Counts(float worth)
    {
        WorthOnce += worth;
        return this;
    }

    /// <summary>What the effects of the used marks do themselves.</summary>
    public Reckoning SettleMarks() => Grows(use.PointsOf(NumberType.Electro) + 3 * use.Count(NumberType.Lucky))
        .Earns(10 * use.Count(NumberType.Lucky))
        .Grows(20 * use.Count(NumberType.Blackened))
        .Heals(use.Count(NumberType.Heal), use.PointsOf(NumberType.Heal) / MathF.Max(0.01f, use.Count(NumberType.Heal)))
        .Multiplies(MathF.Pow(1.5f, use.Count(NumberType.Burn)))
        .Burns(use.Count(NumberType.Burn) * 0.1f * standing.MaxHealth)
        .Multiplies(use.IsUsual ? 1 + 0.2f * use.Count(NumberType.Boom) : MathF.Pow(3, use.Count(NumberType.Boom)));
}
