using Art;

namespace Game;

/// <summary>The bottle on the night desk, behind loading, consent and login. It fills the whole design of a screen.</summary>
public sealed class BottleWorldView : Component
{
    private const float JourneySeconds = 40;

    private Image world = null!;
    private Image[] wakingLands = [];
    private Image traveller = null!;
    private Spline way = null!;
    private float awake = 1;
    private float travelled;

    /// <summary>From 0, all lands asleep, to 1; they wake one after the other, from the bottle's foot up.</summary>
    public float Awake
    {
        get => awake;
        set
        {
            awake = Math.Clamp(value, 0, 1);
            // The bright picture is asked for early: it is read while the lands wake.
            Sprite? bright = awake > 0 ? Sprites.Get("start/awake") : null;
            world.Sprite = awake < 1 ? Sprites.Get("start/asleep") : bright;
            foreach ((int i, Image land) in wakingLands.Index())
                land.Color = Color.White.WithAlpha(awake < 1 ? WakefulnessOf(i) : 0);
            traveller.Color = Color.White.WithAlpha(WakefulnessOf(0));
        }
    }

    /// <summary>The traveller climbs through all lands to the cork, again and again; otherwise he stands before the first moon.</summary>
    public bool TravellerWalks { get; set; }

    /// <summary>Makes it the last child of an object of the interface, with the game's name above the bottle.</summary>
    public static BottleWorldView Build(SceneObject parent, float awake) =>
        parent.Box("BottleWorld", 0, 0, GameScreen.Size.X, GameScreen.Size.Y).Add<BottleWorldView>(view =>
    {
        SceneObject root = view.Object;
        view.world = root.Piece("start/asleep", "World");
        view.wakingLands = [.. Enum.GetValues<EnemyLocation>().Select(land => root.Piece($"start/waking/{land}"))];
        view.way = new Spline([.. BottleWorld.Way().Select(point => new Vector2(point.X, point.Y))]);
        view.traveller = root.Piece("start/traveller");
        view.traveller.Rect.Pivot = new Vector2(0.5f, 0);
        AddLamp(root);
        root.Piece("start/logo");
        view.Awake = awake;
        view.ShowTraveller();
    });

    protected override void OnStep()
    {
        if (!TravellerWalks)
            return;
        travelled = (travelled + Time.UnscaledDelta / JourneySeconds) % 1;
        ShowTraveller();
        // He fades below the cork and comes back on the bottle's foot.
        traveller.Color = Color.White.WithAlpha(Math.Clamp(MathF.Min(travelled, 1 - travelled) * JourneySeconds * 2, 0, 1));
    }

    // The login shows the same pictures as the loading before it, and is the last to need them.
    protected override void OnDestroyed()
    {
        if (TravellerWalks)
            Sprites.ReleaseLarge();
    }

    private float WakefulnessOf(int land) => Math.Clamp(awake * wakingLands.Length - land, 0, 1);

    private void ShowTraveller()
    {
        Vector2 foot = way.At(travelled);
        traveller.Rect.AnchoredPosition = new Vector2(foot.X, -foot.Y);
        traveller.Object.LocalScale = new Vector2(way.At(travelled + 0.01f).X < foot.X - 4 ? -1 : 1, 1);
    }

    private static void AddLamp(SceneObject root)
    {
        // Its light ends with the picture, not on the bar beside it.
        SceneObject shade = root.Layer("Shade");
        shade.Add<RectMask>();
        Image lamp = shade.Box("Lamp", -400, -220, 1040, 1040).Add<Image>(glow =>
        {
            glow.Sprite = Shapes.Of(Shape.Glow);
            glow.Color = "#FFD9A010";
            glow.RaycastTarget = false;
            glow.Material = Assets.Get<Material>("M_Glow");
        });
        lamp.Object.Add<SpriteLightEffect>(flicker =>
        {
            flicker.baseAlpha = 0.06f;
            flicker.alphaRange = 0.06f;
            flicker.alphaSpeed = 0.8f;
        });
    }
}
