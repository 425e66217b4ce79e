/*
 * Draws one cell as two images, the flame and a smaller heart inside it, both set from an
 * EnergyCellLook. Show applies a whole look, Place sets position and resting size, and Wear swaps
 * the flame's picture for a moment without changing Look. Alpha and Throb both pass through Tint,
 * which keeps the two values together and recolours both images.
 */
namespace Game;

/// <summary>One flame of the energy bar. In the heart of a red one throbs the energy that it is about to burn.</summary>
public sealed class EnergyCell
{
    public const float FullSize = 44;
    public const string SilhouetteMaterial = "UI/AlphaWhiteFlash";

    /// <summary>
    /// Corners of the heart as fractions of the flame, so it grows and shrinks with it.
    /// </summary>
    private static readonly Vector2 heartFrom = new(0.27f, 0.06f);
    private static readonly Vector2 heartTo = new(0.73f, 0.52f);

    private readonly Image heart;
    private float restSize = FullSize;
    private float alpha;
    private float throb;

    public EnergyCell(SceneObject row, int index)
    {
        Flame = row.Picture($"EnergyPointIcon_{index + 1}", (0, 0, FullSize, FullSize));
        Flame.Rect.AnchorMin = Flame.Rect.AnchorMax = new Vector2(0.5f);
        heart = Flame.Object.Picture("Heart", Zone.Whole);
        heart.Rect.AnchorMin = heartFrom;
        heart.Rect.AnchorMax = heartTo;
        Show(default);
    }

    public Image Flame { get; }

    public EnergyCellLook Look { get; private set; }

    public float Alpha
    {
        get => alpha;
        set => Tint(value, throb);
    }

    /// <summary>How strongly the heart shows, 0 to 1.</summary>
    public float Throb
    {
        set => Tint(alpha, value);
    }

    public static Sprite SpriteOf(LayeredCellRole role) => Sprites.Get(role switch
    {
        LayeredCellRole.Green => "fight/energy/green",
        LayeredCellRole.Red => "fight/energy/red",
        _ => "fight/energy/blue",
    });

    public void Show(EnergyCellLook look)
    {
        Look = look;
        Flame.Enabled = look.Role != LayeredCellRole.Hidden;
        heart.Enabled = look.Beneath != LayeredCellRole.Hidden;
        // Undoes an earlier Wear, and must come before the glow is measured, since that reads the
        // flame's new sprite.
        Wear(SpriteOf(look.Role), 1);
        heart.Sprite = SpriteOf(look.Beneath);
        // A cell that is full but for a trace is drawn whole, so rounding can't cut its edge.
        Flame.Mode = heart.Mode = look.Fill < 1 - LayeredEnergyBarState.Trace ? SpriteMode.Filled : SpriteMode.Simple;
        Flame.Fill = heart.Fill = look.Role == LayeredCellRole.Red ? FillMethod.FromRight : FillMethod.FromLeft;
        // The glow around the picture is not part of the measure.
        float glow = (float)Flame.Sprite!.Bleed / Flame.Sprite.Width;
        // With a bleed of 10 on a picture 100 wide, glow is 0.1: fill 0 becomes 0.1, 0.5 stays 0.5
        // and 1 becomes 0.9.
        Flame.FillAmount = heart.FillAmount = float.Lerp(glow, 1 - glow, look.Fill);
        Alpha = 1;
    }

    public void Wear(Sprite picture, float scale)
    {
        Flame.Sprite = picture;
        // Measured from the resting size, so repeated calls don't add up.
        Flame.Rect.Size = new Vector2(restSize * scale);
    }

    /// <summary>So many pixels from the middle of the row.</summary>
    public void Place(float x, float size)
    {
        restSize = size;
        Flame.Rect.AnchoredPosition = new Vector2(x, 0);
        Flame.Rect.Size = new Vector2(size);
    }

    private void Tint(float newAlpha, float newThrob)
    {
        alpha = newAlpha;
        throb = newThrob;
        Flame.Color = Color.White.WithAlpha(alpha);
        // The heart fades with its flame: alpha 0.5 and throb 0.4 give 0.2. Throb starts at 0, so
        // the heart is unseen until it is set.
        heart.Color = Color.White.WithAlpha(alpha * throb);
    }
}
