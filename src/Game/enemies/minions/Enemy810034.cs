namespace Game;

/// <summary>惧面伶</summary>
public sealed class Enemy810034 : MaskEnemy;
