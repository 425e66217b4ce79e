namespace UIEffects;

internal static class ImageCopies
{
    /// <summary>Shows the same shape as another picture, and lets the pointer through.</summary>
    public static void Mirror(this Image copy, Image original)
    {
        copy.Sprite = original.Sprite;
        copy.Mode = original.Mode;
        copy.PreserveAspect = original.PreserveAspect;
        copy.Fill = original.Fill;
        copy.FillAmount = original.FillAmount;
        copy.RaycastTarget = false;
    }
}
