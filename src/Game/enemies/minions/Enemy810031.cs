namespace Game;

/// <summary>喜面伶</summary>
public sealed class Enemy810031 : MaskEnemy;
