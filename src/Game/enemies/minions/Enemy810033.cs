namespace Game;

/// <summary>怒面伶</summary>
public sealed class Enemy810033 : MaskEnemy;
