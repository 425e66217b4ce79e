namespace Game;

/// <summary>截信狐</summary>
public sealed class ElitEnemy820014 : TokenCarrierEnemy;
