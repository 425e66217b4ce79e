namespace Game;

/// <summary>The place in the run's scene for events of the player; none goes through it.</summary>
public sealed class PlayerEventHandler : GameManagerBase<PlayerEventHandler>;
