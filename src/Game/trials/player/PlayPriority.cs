namespace Game;

/// <summary>Where several screens would answer a tap, the one with the highest priority is played.</summary>
public enum PlayPriority
{
    /// <summary>What leaves a place for good: room cards, the sign that goes on, the end of a turn.</summary>
    WayOn,

    /// <summary>What is worth doing before that: rewards, the shop's sign, the bag.</summary>
    Detour,

    /// <summary>A panel that waits for a choice.</summary>
    Panel,

    /// <summary>What lies above panels: confirmations, reveals, speeches.</summary>
    Dialog,
}
