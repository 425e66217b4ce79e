/*
 * Builds a blessing's card and turns taps and holds on it into calls. AddTo lays it out, and
 * SetBuffSlot must fill it before it is armed or held, since both read buffChoose. A tap goes to
 * the panel's ArmSlot and the button to its DoChooseOperation; with no panel both do nothing.
 * SetConfirmVisible plays the change between plain and armed by moving armedShare, from which
 * ShowArmed works out the shape of the face. A hold opens the glossary for the keywords found in
 * the text shown.
 */
namespace Game;

/// <summary>The card of a blessing. A tap arms it and brings out its button; a hold explains the keywords of its text.</summary>
public sealed class BuffChooseSlotUICtrl : Component, IPointerExit
{
    public const string ConfirmName = "ConfirmBlessing";
    public const float Width = 372;
    public const float LeastHeight = 924;

    /// <summary>
    /// The text has 924 - 640 - 28 = 256 units of height on a card of the least height, and 372 - 2
    /// * 29 = 314 of width. TextOverflow measures against both.
    /// </summary>
    private const float TextTop = 640;
    private const float TextMargin = 29;
    private const float TextWidth = Width - 2 * TextMargin;
    private const float TextFoot = 28;
    private const float ArmedRise = 36;
    /// <summary>
    /// Growth in all, of which ArmedRise goes upwards and the remaining 110 downwards.
    /// </summary>
    private const float ArmedGrowth = 146;
    private const float ArmSeconds = 0.16f;

    private static readonly Lettering RulesText = Lettering.Card.FromTop.With(style => style with { Size = 37, LineHeight = 53 });

    public Image buffIcon = null!;
    public Label buffName = null!;
    public Label buffDescription = null!;
    public Button confirmButton = null!;
    public CanvasGroup group = null!;

    private RunningChooseBuffPanelUICtrl? runningChooseBuffPanel;
    private RectNode face = null!;
    private Image buffBg = null!;
    private Image buffIconBg = null!;
    private SceneObject prayerTag = null!;
    private LongPressButton press = null!;
    private Tween? arming;
    /// <summary>
    /// How far the card is armed, from 0 to 1. It is kept so that a change of mind midway starts
    /// from the present shape: stopped at 0.4, the card goes back from 0.4 without a jump.
    /// </summary>
    private float armedShare;

    /// <summary>
    /// Null until SetBuffSlot has run.
    /// </summary>
    public RogueBuffBase buffChoose { get; private set; } = null!;

    /// <summary>By how much its text is longer than a card of the least height has room for.</summary>
    public float TextOverflow =>
        MathF.Max(0, MathF.Ceiling(buffDescription.PreferredSize(TextWidth).Y) - (LeastHeight - TextTop - TextFoot));

    public Vector3 FlyStartPos => buffIcon.Object.Position;

    /// <summary>The keywords of its text, which a hold explains.</summary>
    public List<GlossaryEntry> Keywords => KeywordGlossaryRegistry.ResolveFromDescription(buffDescription.Text, buffChoose.oId);

    public static BuffChooseSlotUICtrl AddTo(SceneObject parent, float x, float y)
    {
        SceneObject root = parent.Box("BlessingCard", (x, y, Width, LeastHeight));
        return root.Add<BuffChooseSlotUICtrl>(card => card.LayOut(root));
    }

    /// <param name="panel">Without one the card is only shown.</param>
    public void SetBuffSlot(RogueBuffBase buff, RunningChooseBuffPanelUICtrl? panel)
    {
        buffChoose = buff;
        runningChooseBuffPanel = panel;
        prayerTag.Active = buff.rogueLogicType == BuffLogicType.PrayerBuff;
        buffBg.Sprite = Sprites.Get(buff.OfRarity("blessing/card"));
        buffIconBg.Show(Sprites.Get(buff.OfRarity("blessing/window")));
        buffIcon.Show(buff.imageUI);
        buffName.Text = buff.ObjectName;
        buffName.Style = buffName.Style with { Foot = Color.Lerp(buff.RimColor(), Color.White, 0.55f) };
        buffDescription.Text = buff.rogueLogic.GetDescription();
        // Puts back the full size, which an earlier long text may have reduced, before the loop
        // below measures.
        RulesText.ApplyTo(buffDescription);
        // Goes down from 36 one step at a time until the text fits, with the line height
        // following: 36 gives 47.52. At the smallest size it stops even if some text still runs
        // over, and TextOverflow then tells the caller by how much to lengthen the card.
        for (float size = RulesText.Style.Size - 1; TextOverflow > 0 && size >= Lettering.SmallestSize; size--)
            buffDescription.Style = buffDescription.Style with { Size = size, LineHeight = size * 1.32f };

        // Asked for now, the picture is there when the card is armed.
        Sprites.Get($"{buff.OfRarity("blessing/card")}/armed");
    }

    /// <summary>Grows downwards, for a long text.</summary>
    public void Lengthen(float by)
    {
        // The height grows both ways from the middle, so moving down by half of it keeps the top
        // edge in place: for 40, 20 up and 20 down, then 20 lower.
        Object.Rect!.Height += by;
        Object.Rect.AnchoredPosition -= new Vector2(0, by / 2);
    }

    public void SetConfirmVisible(bool show)
    {
        buffBg.Sprite = Sprites.Get(buffChoose.OfRarity("blessing/card") + (show ? "/armed" : ""));
        // Switched at once and not after the tween, so a card being disarmed cannot be confirmed
        // while it shrinks.
        confirmButton.Object.Active = show;
        // The old tween has to end first, or two would write armedShare in turn. The new one is
        // unscaled and so runs even while play is halted.
        arming?.Kill();
        arming = Tween.Value(armedShare, show ? 1 : 0, Pace.Seconds(ArmSeconds), ShowArmed).Unscaled().BoundTo(this);
    }

    /// <summary>
    /// Covers the whole card, its button included.
    /// </summary>
    public void SetSlotInteractable(bool interactable) => group.BlocksPointer = interactable;

    public void OnCardTapped()
    {
        if (runningChooseBuffPanel != null)
            runningChooseBuffPanel.ArmSlot(this);
    }

    public void doBuffSelect()
    {
        // The operation runs on by itself; nothing here waits for its end.
        if (runningChooseBuffPanel != null)
            runningChooseBuffPanel.DoChooseOperation(this).Forget();
    }

    /// <summary>
    /// A finger that slides off the card ends the hold.
    /// </summary>
    public void OnPointerExit(PointerEvent pointer) => press.EndLongPress();

    private void LayOut(SceneObject root)
    {
        group = root.Add<CanvasGroup>();
        buffBg = root.Plate("Face", Zone.Whole, "blessing/card/Common");
        face = buffBg.Rect;
        SceneObject card = face.Object;
        buffIcon = card.Picture("Icon", Zone.Around(Width / 2, 316, 228, 228));
        buffIconBg = card.Picture("Window", (0, 0, Width, 616));
        prayerTag = card.Picture("PrayerTag", (18, -8, 80, 124), "prayer/tag").Object;
        buffName = card.Label("Name", (26, 532, 320, 84), Lettering.Name.At(48).In("#FFFBF0").Shadowed(3).Centered.OnOneLine.Shrinking);
        buffDescription = card.Label("Description", Zone.Inset(TextMargin, TextTop, TextMargin, TextFoot), RulesText);

        SceneObject foot = card.Box("Foot", Zone.Whole);
        // Flattens the box onto the lower edge of the face, so the button follows that edge as the
        // card grows. It sits from 146 to 30 units above it, within the strip that arming adds.
        foot.Rect!.AnchorMax = new Vector2(1, 0);
        confirmButton = foot.BrassButton(ConfirmName, (30, -146, 312, 116), "收下", doBuffSelect).WithCaptionAt(46);
        confirmButton.Arm();
        confirmButton.Object.Active = false;
        press = root.Add<LongPressButton>(hold =>
        {
            hold.onClick = OnCardTapped;
            // Without keywords there would be nothing to show, so no hold begins.
            hold.canBeHeld = () => Keywords.Count > 0;
            hold.onLongPressStart = ShowGlossary;
            hold.onLongPressEnd = KeywordGlossaryController.Close;
        });
    }

    private void ShowArmed(float share)
    {
        armedShare = share;
        // Negative insets push the edges outwards. At share 1 the top is at -36 and the bottom at
        // 36 - 146 = -110; at 0 the face is back to its plain size.
        face.Fill(top: -ArmedRise * share, bottom: (ArmedRise - ArmedGrowth) * share);
        confirmButton.Object.GetOrAdd<CanvasGroup>().Alpha = share;
    }

    private void ShowGlossary()
    {
        AudioManager.PlaySfx("UI_Popup");
        StartRoutine(UITrembleEffect.TrembleDecayRealtime(
            buffIcon.Object, LongPressButton.DefaultPressTrembleIntensity, LongPressButton.DefaultPressTrembleDuration));
        // Anchored to the face and not the root, as the face is what grows when the card is armed.
        KeywordGlossaryController.Show(Keywords, GlossaryAnchor.FromRect(face), GlossaryPlacement.Above);
    }
}
