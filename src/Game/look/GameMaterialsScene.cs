/*
 * Lays every catalog material out on one canvas and takes a picture of it. Build makes a cell for
 * each material address, and Show fills it with an image, the overrides and a caption.
 */
using Engine.Testing;

namespace Game;

/// <summary>Every material of the catalog, half way through what it does.</summary>
public sealed class GameMaterialsScene : StepScene
{
    private const int Columns = 4;

    private static readonly string[] onSquares = ["Wipe", "Fog", "Dome", "Corner", "Badge", "Bubble", "Mark"];

    /// <summary>
    /// Every image gets the whole list, as overrides of its own and not on the shared material.
    /// _Power has to come with _BottomAlpha: at its default of 0 the soft edges stay fully opaque.
    /// </summary>
    private static readonly (string Name, float Value)[] halfWay =
    [
        ("_Progress", 0.5f), ("_FadeProgress", 0.55f), ("_CrackProgress", 1), ("_SplitProgress", 0.3f), ("_OverlayAlpha", 1),
        ("_SweepProgress", 0.6f),
        ("_AnimIntensity", 1), ("_BottomAlpha", 0), ("_Power", 1), ("_ScrollOffsetY", 0.3f),
    ];

    protected override void Build()
    {
        Step("lay them out", () =>
        {
            SceneObject canvas = NewCanvas();
            canvas.Layer("Ground").Add<Image>(ground => ground.Color = "#24323C");
            // Four to a row: number 5 lands in column 1 of row 1, at 350, 376.
            foreach ((int i, string address) in Assets.Addresses<Material>().Index())
                Show(canvas.Box(address, 60 + i % Columns * 290, 50 + i / Columns * 326, 210, 210), address);
        });
        Pause(1);
        Picture("materials");
    }

    private static void Show(SceneObject cell, string address)
    {
        Image image =
            cell.Add<Image>(image =>
            {
                image.Sprite = Sprites.Get("mark/Blue/6");
                image.Material = Assets.Get<Material>(address);
            });
        if (onSquares.Any(address.Contains))
            image.Sprite = Sprite.White;
        foreach ((string name, float value) in halfWay)
            image.Overrides.Set(name, value);
        // Mark addresses stay whole, since ring and trail end in the same colour name.
        Gallery.Caption(cell, address.StartsWith("Mark") ? address : address.Split('/')[^1]);
    }
}
