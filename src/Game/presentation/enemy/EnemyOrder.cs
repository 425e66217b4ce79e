namespace Game;

/// <summary>The drawing order of what belongs to an enemy, on the default sorting layer between backdrop and desk.</summary>
public static class EnemyOrder
{
    public const int Shadow = -40;
    public const int Figure = -34;

    /// <summary>A summoner's lasting effects, which would veil the units in front of it.</summary>
    public const int SummonerAura = -31;
    public const int Child = -28;
    public const int Plates = -10;

    /// <summary>Light, effects and numbers lie over what grows before the feet.</summary>
    public const int Portal = -4;
    public const int Effects = -3;
    public const int Popups = -1;

    /// <summary>What flies between enemy and weapon lies over the slots.</summary>
    public const int Flights = 40;

    /// <summary>What it hangs on a slot stays readable beside a mark and its dome.</summary>
    public const int Signs = 56;

    /// <summary>A blow on a slot covers the mark that lies there.</summary>
    public const int SlotEffects = 62;
}
