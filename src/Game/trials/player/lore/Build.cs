/*
 * Sorts the enabled blessings into sources and others when built, then runs both lists over a
 * turn, so that those feeding on effects or healings find them already there.
 */
namespace Game;

/// <summary>Some blessings, taken together.</summary>
public sealed class Build
{
    private readonly List<(Lore Lore, float Bonus)> sources = [];
    private readonly List<(Lore Lore, float Bonus)> others = [];

    public Build(IEnumerable<RogueBuffBase> blessings)
    {
        foreach (RogueBuffBase blessing in blessings.Where(blessing => blessing.EnableStatus))
        {
            Type script = blessing.rogueLogic.GetType();
            // Read once here; a bonus that grows or fades later needs a new Build.
            float bonus = blessing.rogueLogic switch
            {
                StoredBonusBlessing growing => growing.StoredBonus,
                FadingBlessing fading => fading.BonusLeft,
                _ => 0,
            };
            if (BlessingLore.Sources.TryGetValue(script, out Lore? source))
                sources.Add((source, bonus));
            else
                others.Add((BlessingLore.Of(script), bonus));
        }
    }

    /// <summary>First what brings effects, healings and crystals, then what feeds on them.</summary>
    public Reckoning Reckon(Reckoning turn)
    {
        Apply(sources, turn);
        // SettleMarks has to come after the last source and before the first blessing that counts
        // what the sources brought.
        Apply(others, turn.SettleMarks());
        return turn;
    }

    private static void Apply(List<(Lore Lore, float Bonus)> blessings, Reckoning turn)
    {
        foreach ((Lore lore, float bonus) in blessings)
        {
            // One field serves all blessings, so it is set anew before each, to 0 where there is
            // none.
            turn.Bonus = bonus;
            // The result is dropped, so a lore must change the turn it is given.
            lore(turn);
        }
    }
}
