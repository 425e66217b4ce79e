namespace Game;

public enum BallTargetMode
{
    /// <summary>The marks are a new hand, which rolls in.</summary>
    AlignToCenter = 0,

    /// <summary>The marks join the end of the row, which closes its gaps; nothing rolls.</summary>
    MoveForwardUnits = 1,
}
