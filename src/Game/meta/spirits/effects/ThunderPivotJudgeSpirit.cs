namespace Game;

/// <summary>避雷针婆婆</summary>
public sealed class ThunderPivotJudgeSpirit() : HeraldSpirit(BuffType.THUNDER, first: 60, later: 16);
