namespace Engine.Testing;

/// <summary>The strip along the lower edge of the screen with which a person goes through the steps of a scene.</summary>
public static class StepBar
{
    private const float Height = 60;
    private const int InFrontOfAll = 32000;

    public static void Show(StepPlayer player)
    {
        var root = new SceneObject("Step Bar");
        root.KeepAcrossScenes();
        root.Add<Canvas>(canvas => canvas.Order = InFrontOfAll);
        SceneObject strip = root.Layer("Next Step");
        strip.Rect!.AnchorMax = new Vector2(1, 0);
        strip.Rect.OffsetMax = new Vector2(0, Height);
        strip.Add<Image>(image => image.Color = "#1D2730E0");
        strip.Add<Button>(button => button.Clicked = player.Next);
        Label label = strip.Layer("Name").Add<Label>(one => one.Align = TextAlign.Center);
        player.Moved += () => label.Text = player.WaitsForNext ? $"{player.Position}  →" : player.Position;
    }
}
