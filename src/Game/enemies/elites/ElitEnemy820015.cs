namespace Game;

/// <summary>误点信鹭</summary>
public sealed class ElitEnemy820015 : TokenCarrierEnemy;
