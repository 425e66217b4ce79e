/*
 * Tries out ScreenEdgeAnchor and SubCanvasSortingOverride in one scene. Build pins a mark to each
 * side, sets up two cards with opposite occlusion modes and strews crystals across them under the
 * root for flying gains. It then notes where the marks are seen, widens the camera's view by a
 * tenth and checks that they moved by less than a pixel; the cards are shown in the pictures only.
 */
namespace Game;

/// <summary>Marks that keep to the sides while the camera draws back, and gains that pass in front of one card only.</summary>
public sealed class ScreenEdgesScene : ScreenScene
{
    protected override void Build()
    {
        new SceneObject("Wood").Stand("BG_Shadow_Start", -200);
        SceneObject[] pinned = [Pin(ScreenEdgeAnchor.Edge.Left, "mark/Red/12"), Pin(ScreenEdgeAnchor.Edge.Right, "mark/Blue/6")];
        Card("水晶从前面飞过", 130, RewardFxOcclusionMode.AllowRewardFxAbove);
        Card("水晶从后面飞过", 630, RewardFxOcclusionMode.BlockRewardFx);
        SceneObject gains = GlobalUIManager.Instance.RewardFxRoot!;
        for (int i = 0; i < 9; i++)
            gains.Picture("Crystal", Zone.Around(gains.Rect!.Width / 2 + 120 * (i - 4), 1830 - 12 * i, 110, 110), "item/300018");
        Vector2[] seenAt = [];

        // The anchors move in their late step, so one must pass before the marks stand at the
        // edges.
        Pause(0.1f);
        Picture("at the edges");
        Step("draw the camera back", () =>
        {
            seenAt = [.. pinned.Select(mark => mark.ToScreen())];
            Camera.Main!.OrthographicSize *= 1.1f;
        });
        Pause(0.1f);
        Check("both marks are seen where they were", () =>
            pinned.Zip(seenAt).All(pair => Vector2.Distance(pair.First.ToScreen(), pair.Second) < 1));
        Picture("drawn back");
    }

    private static SceneObject Pin(ScreenEdgeAnchor.Edge edge, string address)
    {
        var anchor = new SceneObject(edge.ToString());
        anchor.Add<ScreenEdgeAnchor>(pin =>
        {
            pin.edge = edge;
            pin.verticalViewport = 0.7f;
        });
        // The inset is a child's local position and so grows with the anchor's scale, looking the
        // same at any zoom; the anchor's own horizontalOffsetWorld is not scaled.
        var mark = new SceneObject("Mark", anchor) { LocalPosition = new Vector3(edge == ScreenEdgeAnchor.Edge.Left ? 1 : -1, 0, 0) };
        return mark.Add<SpriteRenderer>(face => face.Sprite = Sprites.Get(address)).Object;
    }

    private static void Card(string text, float x, RewardFxOcclusionMode occlusion)
    {
        SceneObject card = Page.Glass("Card", (x, 1660, 440, 400));
        card.Label("Text", (0, 280, 440, 90), Lettering.Name.Centered, text);
        card.Add<SubCanvasSortingOverride>(sorting => sorting.rewardFxOcclusionMode = occlusion);
    }
}
