namespace WeaponSystem;

/// <summary>A flip-book: the red corners that breathe around a blow.</summary>
public sealed class WeaponSlotFrameIndicatorAnimator : Component
{
    public List<Sprite> frames = [];
    public float fps = 12;

    /// <summary>Without it the object goes after the last frame.</summary>
    public bool loopPlayback;

    private SpriteRenderer page = null!;

    // Counted in frames.
    private float time;

    public static SceneObject Build(SceneObject frame, int order)
    {
        frame.Show(null, order);
        return frame.Add<WeaponSlotFrameIndicatorAnimator>(book =>
        {
            book.frames = [.. new[] { 0, 0, 2, 4, 6, 8, 8, 6, 4, 2 }.Select(wider => Sprites.Get("ui/corners", 138 + wider, 128 + wider))];
            book.loopPlayback = true;
        }).Object;
    }

    public void PlayOnce() => Play(loops: false);

    /// <summary>Starts anywhere, so that neighbours don't beat in step.</summary>
    public void PlayLoop() => Play(loops: true);

    protected override void OnCreated()
    {
        page = Object.Get<SpriteRenderer>()!;
        Play(loopPlayback);
    }

    protected override void OnStep() => TurnTo(time + Time.Delta * MathF.Max(fps, 1));

    private void Play(bool loops)
    {
        loopPlayback = loops;
        TurnTo(loops ? Chance.Looks.Range(0f, frames.Count) : 0);
    }

    private void TurnTo(float frame)
    {
        if (frames.Count == 0)
            return;
        if (frame >= frames.Count && !loopPlayback)
            Object.Destroy();
        time = frame % frames.Count;
        page.Sprite = frames[(int)time];
    }
}
