namespace Game;

/// <summary>
/// The traveller who crosses the land of a loading picture. He goes by the clock, so he walks on from one scene
/// into the next.
/// </summary>
public sealed class PortholeWalker : Component
{
    private const float Seconds = 12, Size = 160;
    private const float Left = 330, Right = 870, Ground = 1635;

    private Image figure = null!;

    public static PortholeWalker AddTo(SceneObject page) => page.Box("Walker", 0, 0, Size, Size).Add<PortholeWalker>(walker =>
    {
        walker.figure = walker.Object.Add<Image>(image => image.Sprite = Sprites.Get("start/traveller", Size, Size));
        walker.figure.Rect.Pivot = new Vector2(0.5f, 0);
        walker.OnStep();
    });

    protected override void OnStep()
    {
        float walked = Time.UnscaledNow % Seconds;
        float stride = 4 * MathF.Abs(MathF.Sin(walked * MathF.Tau * 0.8f));
        figure.Rect.AnchoredPosition = new Vector2(float.Lerp(Left, Right, walked / Seconds), stride - Ground);
        figure.Color = Color.White.WithAlpha(MathF.Min(1, 2 * MathF.Min(walked, Seconds - walked)));
    }
}
