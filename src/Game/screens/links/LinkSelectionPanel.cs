/*
 * Shows a button for each link offered and hands the id of the one tapped to the caller's
 * callback. AddTo builds the page, inactive, and keeps it as the instance; Show fills it, fits the
 * card to the number of options and turns it on. A tap on a link or on cancel goes through Hide,
 * which turns it off again. While the panel is enabled, it blocks the world.
 */
namespace Game;

/// <summary>Asks which of the last guardian's links to break. It waits unseen in the run's scene.</summary>
public sealed class LinkSelectionPanel : Component
{
    public const string CancelButtonName = "CancelLinkButton";

    private const float HeadHeight = 170;
    private const float ButtonHeight = 116;
    private const float ButtonGap = 16;
    private const float FootHeight = 220;

    private static readonly GameLocal<LinkSelectionPanel?> instance = new(() => null);

    public RectNode card = null!;
    public SceneObject buttonContainer = null!;

    private Action<int>? onSelectCallback;

    /// <summary>Null where the game is played without being shown.</summary>
    public static LinkSelectionPanel? Instance => instance.Value.IfAlive();

    public static void AddTo(SceneObject frame)
    {
        SceneObject page = frame.Layer(nameof(LinkSelectionPanel)).AsPage();
        page.Active = false;
        instance.Value = page.Add<LinkSelectionPanel>();
        instance.Value.LayOut(page);
    }

    public void Show(IReadOnlyList<LinkOptionData> options, Action<int> onSelect)
    {
        onSelectCallback = onSelect;
        buttonContainer.Clear();
        foreach ((int index, LinkOptionData option) in options.Index())
        {
            Zone row = (0, index * (ButtonHeight + ButtonGap), 800, ButtonHeight);
            Button button =
                buttonContainer.GlassButton($"Link{option.linkId}", row, option.displayName, () => OnButtonClicked(option.linkId));
            button.Sounding("UI_Click_Confirm").Object.Picture("Follower", (16, 12, 92, 92), $"EnemyHead-{option.linkId}");
        }
        // Three links give 170 + 3 * 132 + 220 = 786; the gap below the last button is counted
        // too.
        card.Height = HeadHeight + options.Count * (ButtonHeight + ButtonGap) + FootHeight;
        Object.Active = true;
        AudioManager.PlaySfx("UI_Popup");
    }

    public void Hide()
    {
        onSelectCallback = null;
        Object.Active = false;
    }

    public void OnButtonClicked(int linkId)
    {
        // Hide clears the callback, so it is kept first. Calling it last leaves it free to open
        // the panel again.
        Action<int>? chosen = onSelectCallback;
        Hide();
        chosen?.Invoke(linkId);
    }

    protected override void OnEnabled() => World.Block(this);

    protected override void OnDisabled() => World.Unblock(this);

    private void LayOut(SceneObject page)
    {
        page.Veil();
        SceneObject glass = page.Glass("Card", (150, 700, 900, 1000));
        glass.Add<RiseIn>();
        card = glass.Rect!;
        glass.Label("Title", (50, 34, 800, 84), Lettering.Heading.Centered, "选择要破除的链接");
        glass.Rule(50, 134, 800);
        buttonContainer = glass.Box("Options", Zone.Inset(50, HeadHeight, 50, FootHeight));

        SceneObject foot = glass.Box("Foot", (0, 1000 - FootHeight, 900, FootHeight));
        // Held by its lower left corner, the foot stays at the card's lower edge when Show changes
        // the height.
        foot.Rect!.AnchorMin = foot.Rect.AnchorMax = foot.Rect.Pivot = Vector2.Zero;
        foot.Rect.AnchoredPosition = Vector2.Zero;
        foot.Label("Note", (50, 4, 800, 50), Lettering.Note.Centered, "取消不会退回破阵符");
        // Cancel goes straight to Hide, so the callback is dropped without being called.
        foot.WaxButton(CancelButtonName, (290, 70, 320, 108), "取消", Hide).Sounding("UI_Cancel");
    }
}
