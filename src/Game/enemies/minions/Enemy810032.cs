namespace Game;

/// <summary>哀面伶</summary>
public sealed class Enemy810032 : MaskEnemy;
