/*
 * Draws one node of the combat map and turns presses on it into a pick or an info popup. AddTo
 * builds the node's box around the point where the ways arrive and lays out an enemy or a reward
 * in it; UpdateState then sets everything that depends on progress, and must be called again
 * whenever that changes. Taps go to the callback given to AddTo, holds to CombatNodeInfoPresenter.
 * What should fade or breathe hangs under the body, while the seal, the padlock and the paper hang
 * under the root and stay as they are.
 */
namespace Game;

/// <summary>An enemy or a reward on the map. A tap picks it, a hold tells what it gives.</summary>
public sealed class CombatMapNodeCtrl : Component, ILongPressButtonEvent, IPressFeedbackTarget
{
    /// <summary>Of an enemy's middle, above the point at which the ways arrive.</summary>
    public const float HeadHeight = 148;

    private const float Width = 260;
    private const float Height = 290;

    /// <summary>From the top of its box to the point at which the ways arrive.</summary>
    private const float Foot = 270;
    private const float HeadSize = 216;
    private const float ClosedAlpha = 0.7f;
    private const float BreathScale = 1.04f;
    private const float BreathSeconds = 0.9f;

    /// <summary>
    /// The middle of an enemy's head from the upper left of the box: (130, 270 - 148) = (130, 122).
    /// Most pictures are placed from it.
    /// </summary>
    private static readonly Vector2 head = new(Width / 2, Foot - HeadHeight);

    private Action<CombatMapNode> clicked = null!;
    private SceneObject body = null!;
    private SceneObject completedOverlay = null!;
    private SceneObject lockedOverlay = null!;

    /// <summary>What fades into the paper while an enemy cannot be picked. Its badges keep their colours, to plan the way by.</summary>
    private List<Image> fading = [];
    private CombatMapNodeHintFx? hintFx;
    private Tween? breath;

    public CombatMapNode Node { get; private set; } = null!;

    public SceneObject PressFeedbackTransform => Object;

    /// <summary>
    /// The place is the foot of the node, not its corner: (600, 1600) puts the box's upper left at
    /// (470, 1330).
    /// </summary>
    public static CombatMapNodeCtrl AddTo(SceneObject parent, CombatMapNode node, Vector2 place, Action<CombatMapNode> clicked)
    {
        SceneObject root = parent.Picture($"Node_{node.NodeId}", (place.X - Width / 2, place.Y - Foot, Width, Height)).Object;
        // The root's own image takes the presses for the whole box, gaps between the pictures
        // included.
        root.Get<Image>()!.RaycastTarget = true;
        return root.Add<CombatMapNodeCtrl>(view =>
        {
            view.Node = node;
            view.clicked = clicked;
            // The layout reads Node, so that is set first. No state is applied here; the panel's
            // UpdateNodeStates does it once the map is drawn.
            view.LayOut(root);
            LongPressButton.Bind(root, view).enablePressTremble = true;
        });
    }

    public void UpdateState()
    {
        bool isLocked = Node is { IsSelectable: false, IsCompleted: false };
        // A locked reward gets the padlock but keeps its full colour and alpha.
        bool isFaded = isLocked && !Node.IsRewardNode;
        completedOverlay.Active = Node.IsCompleted;
        lockedOverlay.Active = isLocked;
        body.GetOrAdd<CanvasGroup>().Alpha = isFaded ? ClosedAlpha : 1;
        fading.ForEach(picture => MarkStateTint.Saturate(picture, isFaded ? 0.1f : 1));

        // The breath loops without end, so the old one is stopped before another may start, and
        // the scale is reset because it can stop anywhere between 1 and 1.04.
        breath?.Kill();
        body.LocalScale = Vector2.One;
        if (CombatMapWays.IsOpen(Node))
            breath = body.ScaleTo(BreathScale, BreathSeconds).WithEase(Ease.InOutSine).WithLoops(-1, LoopMode.BackAndForth).Unscaled();

        bool isHinted = CombatMapLongPressHint.ShouldShow(Node);
        // A hint that is still due is kept as it is, so repeated updates do not stack several.
        // Over a reward it sits 50 higher, at (130, 72).
        if (isHinted && hintFx == null)
            hintFx = CombatMapNodeHintFx.Create(Object, Node.IsRewardNode ? head - new Vector2(0, 50) : head);
        else if (!isHinted && hintFx != null)
            hintFx.Destroy();
    }

    public void OnClick()
    {
        // A closed node is reported as well. Only the feedback differs here; the panel's
        // HandleNodeClicked refuses the pick.
        PressFeedback.Punch(Object, accepted: CombatMapWays.IsOpen(Node));
        clicked(Node);
    }

    public void OnStartLongPress()
    {
        List<GlossaryEntry> entries =
            [.. CombatNodeDescriptionProvider.BuildDropEntries(Node), .. CombatNodeDescriptionProvider.BuildEnforceEntries(Node)];
        // With nothing to tell, no popup opens and the hold does not count as learned, so the hint
        // stays.
        if (entries.Count == 0)
            return;
        AudioManager.PlaySfx("UI_Popup");
        CombatNodeInfoPresenter.Show(entries, GlossaryAnchor.FromRect(Object.Rect!));
        CombatMapLongPressHint.MarkLearned();
    }

    public void OnEndLongPress() => CombatNodeInfoPresenter.Hide();

    private static Zone Square(float x, float y, float size) => Zone.Around(x, y, size, size);

    /// <summary>Bare paper under an enemy, so that no way shows through one that has faded.</summary>
    private static void LayPaper(Image paper)
    {
        paper.Color = Palette.Parchment200;
        // Moved to the front of the root's children, the paper is drawn behind the body, though it
        // was made later.
        paper.Object.SiblingIndex = 0;
    }

    private void LayOut(SceneObject root)
    {
        body = root.Layer("Body");
        if (Node.IsRewardNode)
            LayOutReward();
        else
            LayOutEnemy(root);
        // The seal and the padlock are children of the root, made after the body, so they lie over
        // it and escape its alpha and its breathing.
        completedOverlay = root.Picture("Completed", Square(head.X + 78, head.Y + 62, 100), "seal/check-mark #CF4A3F #5A1014").Object;
        Vector2 padlock = head + (Node.IsRewardNode ? new Vector2(104, 84) : new Vector2(78, 68));
        lockedOverlay = root.Picture("Locked", Square(padlock.X, padlock.Y, 60), "map/lock").Object;
    }

    private void LayOutEnemy(SceneObject root)
    {
        EnemyJsonData? record = CombatNodeDescriptionProvider.RecordOf(Node);
        bool isElite = Node.Category == EnemyCategory.Elite;
        string rank = isElite ? "elite" : "minion";

        Image portrait = body.Picture("Head", Square(head.X, head.Y, HeadSize), record is null ? null : $"EnemyHead-{record.oid}");
        Image ring = body.Picture("Ring", Square(head.X, head.Y, HeadSize), $"map/ring/{rank}");

        string name = record?.name ?? (isElite ? "精英" : "小怪");
        Lettering lettering = Lettering.Name.At(40).In(isElite ? "#F0C878" : Palette.Prose).Centered.OnOneLine.Shrinking;
        // The banner grows by 40 a character within limits: two characters would need 128 and get
        // 190, five get 248, six would need 288 and get 278.
        float width = Math.Clamp(40 * name.Length + 48, 190, 278);
        Image banner = body.Trim("Banner", Zone.Around(head.X, Foot - 22, width, 64), $"map/name/{rank}");
        banner.Object.Label("Name", Zone.Inset(14, 0, 14, 0), lettering, name);
        // The armour and enforcement badges are left out, so they are not desaturated, though as
        // parts of the body they still take its alpha.
        fading = [portrait, ring, banner];
        LayPaper(root.Picture("HeadPaper", Square(head.X, head.Y, HeadSize - 10), "ui/disc"));
        LayPaper(root.Box("NamePaper", Zone.Around(head.X, Foot - 22, width - 16, 58)).Add<Image>());

        // The pattern also fails for a missing record, so an enemy without one gets no armour
        // badge.
        if (record is { enemyColor: not ColorType.None })
            body.Picture("Armor", Square(head.X - 98, head.Y - 72, 86), $"map/armour/{record.enemyColor}");
        if (Node.Enforcement != EnforcementLevel.None)
        {
            string badge = Node.Enforcement == EnforcementLevel.SuperEnforced ? "enforced/super" : "enforced";
            body.Picture("Enforcement", Square(head.X + 94, head.Y - 74, 91), badge);
        }
    }

    private void LayOutReward()
    {
        float size = Node.IsRewardChoiceBranch ? 264 : 300;
        // The chest's lower edge stays 14 above the foot whatever its size: 264 puts the middle at
        // y 124, 300 puts it at 106.
        float y = Foot - 14 - size / 2;
        body.Picture("Rays", Square(head.X, y, 2.1f * size), "ui/rays").Color = new Color(1, 0.85f, 0.54f, 0.3f);
        bool isPrayer = Node.RewardChoice == CombatMapRewardChoice.Prayer;
        body.Picture("Chest", Square(head.X, y, size), isPrayer ? "map/reward/prayer" : "map/reward");
        body.Picture("Drop", Square(head.X - 0.02f * size, y + 0.113f * size, 0.49f * size)).Show(RewardIcon());
    }

    private Sprite? RewardIcon()
    {
        // The first drop stands for all of them. With no drops, the type of the current room
        // decides, and other rooms than trade and event give no icon.
        if (CombatNodeDescriptionProvider.DropsOf(Node) is [var first, ..])
            return DungeonDropItemCtrl.GetDropSprite(first);
        return GameInfoManager.Instance.getCurrentRoomInfo().RoomType switch
        {
            RoomType.TRADE => DungeonDropItemCtrl.GetDropTypeSprite(DropType.TRADE),
            RoomType.EVENT => DungeonDropItemCtrl.GetDropTypeSprite(DropType.EVENT),
            _ => null,
        };
    }
}
