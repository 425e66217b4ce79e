namespace Game;

/// <summary>What fights are likely to cost, as a player knows it who has met their enemies before.</summary>
public static class Danger
{
    /// <summary>The share of an enemy's attack that gets past the marks in a turn.</summary>
    private const float Unblocked = 0.45f;

    /// <summary>In the measure of <see cref="Prospects"/>; it grows steeply as the loss comes near the hit points that are left.</summary>
    /// <param name="healthRate">In percent of the room's baseline, as is the attack rate.</param>
    public static float Of(Prospects prospects, int room, float healthRate, float attackRate, int fights = 1)
    {
        RoomStrength strength = Standing.StrengthOf(room);
        float turns = strength.Health * healthRate / 100 / MathF.Max(1, prospects.UsualDamage);
        float loss = fights * MathF.Max(0, turns - 0.5f) * Unblocked * strength.Attack * attackRate / 100;
        float share = loss / prospects.Standing.Health;
        return 0.25f * loss / prospects.Standing.MaxHealth + 0.8f * share * share;
    }
}
