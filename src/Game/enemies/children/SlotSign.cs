namespace Game;

/// <summary>A picture that an enemy hangs over a weapon slot. Its rule holds without it, so any of them may be missing.</summary>
public static class SlotSign
{
    private const float Seconds = 0.25f;
    private const float CheerScale = 1.35f;

    public static SceneObject? Hang(Template? look, SceneObject? anchor)
    {
        if (look is null || anchor == null)
            return null;
        SceneObject sign = look.Create(anchor);
        sign.LocalScale = Vector2.Zero;
        sign.ScaleTo(1, Seconds).WithEase(Ease.OutBack);
        return sign;
    }

    /// <summary>The player has done what it asks.</summary>
    public static void Cheer(SceneObject? sign)
    {
        if (sign != null)
            sign.ScaleTo(CheerScale, Seconds).WithEase(Ease.OutBack);
    }

    public static void TakeDown(SceneObject? sign)
    {
        if (sign != null)
            sign.ScaleTo(0, Seconds).WithEase(Ease.InBack).OnComplete(sign.Destroy);
    }
}
