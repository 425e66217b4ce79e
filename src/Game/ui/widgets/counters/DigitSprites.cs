namespace Game;

/// <summary>The gilded figures of the counters.</summary>
public static class DigitSprites
{
    public const int DECIMAL_SPRITE_INDEX = 10;
    public const char DECIMAL_POINT = '.';

    /// <summary>0 to 9, then the point.</summary>
    public static Sprite[] All() => [.. Enumerable.Range(0, 10).Select(digit => Sprites.Get($"digit/{digit}")), Sprites.Get("digit/point")];

    /// <summary>The places in <see cref="All"/> of a number's characters; a sign has none.</summary>
    public static int[] IndexesOf(string number) =>
        [.. number.Where(sign => sign == DECIMAL_POINT || char.IsAsciiDigit(sign))
            .Select(sign => sign == DECIMAL_POINT ? DECIMAL_SPRITE_INDEX : sign - '0')];

    public static void LayOutInRow(SceneObject row, float spacing)
    {
        HorizontalLayout layout = row.GetOrAdd<HorizontalLayout>();
        layout.Spacing = spacing;
        layout.ChildAlignment = Alignment.MiddleCenter;
        layout.ControlsWidth = layout.ControlsHeight = layout.ExpandsWidth = layout.ExpandsHeight = false;
    }

    public static Image Show(SceneObject box, Sprite figure) => box.Add<Image>(image =>
    {
        image.Sprite = figure;
        image.PreserveAspect = true;
        image.RaycastTarget = false;
    });
}
