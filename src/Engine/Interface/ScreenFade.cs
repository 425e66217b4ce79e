namespace Engine;

/// <summary>One colour over the whole screen. It lasts across scenes, runs on real time, and takes all taps while it is seen.</summary>
public static class ScreenFade
{
    private const int Order = 9999;
    private static readonly GameLocal<Image> veil = new(Create);

    public static float Alpha => veil.Value.Color.A;

    /// <summary>Covers the screen; black without a colour.</summary>
    public static Tween Cover(float seconds, Color? color = null)
    {
        veil.Value.Color = (color ?? Color.Black).WithAlpha(Alpha);
        return To(1, seconds);
    }

    public static Tween Uncover(float seconds) => To(0, seconds).OnComplete(() => veil.Value.Enabled = false);

    private static Tween To(float alpha, float seconds)
    {
        Tween.KillAll(veil.Value);
        veil.Value.Enabled = true;
        return veil.Value.FadeTo(alpha, seconds).WithEase(Ease.Linear).Unscaled();
    }

    private static Image Create()
    {
        var root = new SceneObject("FadeCanvas");
        root.KeepAcrossScenes();
        root.Add<Canvas>(canvas => canvas.Order = Order);
        return root.Layer("Veil").Add<Image>(image =>
        {
            image.Color = Color.Clear;
            image.Enabled = false;
        });
    }
}
