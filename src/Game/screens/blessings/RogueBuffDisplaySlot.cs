/*
 * Shows one blessing, or an empty place, and keeps the picture in step with the blessing's state.
 * AddTo builds the parts through LayOut and leaves the slot empty; Initialize links a blessing,
 * Cleanup unlinks it but keeps its picture for the dissolve, and InitializeAsEmpty then hides the
 * content. On each late step SyncRuntimeState compares counter and status with those last shown.
 * Without a panel the slot is only a picture, and the sale, drag, hold, counter and sound are off.
 */
namespace Game;

/// <summary>One place of the blessing bar, with its blessing's counter and tags. A hold explains it, a drag moves it.</summary>
public sealed partial class RogueBuffDisplaySlot : Component, IDrag
{
    public const float Size = DungeonInventorySlot.Size;
    public const string SwapButtonName = "SwapButton";

    private const int MostDots = 3;
    private const float DotSize = 18;

    private static readonly Color InvalidIconColor = new(0.45f, 0.45f, 0.45f);

    public CanvasGroup group = null!;
    public Image iconImage = null!;
    public Label fractionText = null!;
    public SceneObject dotRoot = null!;
    public SlotTagIcons tagIcons = null!;
    public SellTicket sellTicket = null!;
    public Button swapButton = null!;
    public Label effectPopupText = null!;

    private RogueBuffDisplayPanel? panel;
    private SceneObject content = null!;
    private SceneObject bumpTarget = null!;
    private Image frame = null!;
    private Image flashOverlay = null!;
    private ParticleEffect effectParticle = null!;
    private Label swapPriceText = null!;
    private LongPressButton press = null!;
    private Routine? bump;
    private Routine? popup;
    private Vector3 popupRest;
    /// <summary>
    /// The counter last drawn. Null differs from every counter, so Initialize sets it to force a
    /// redraw at the next sync.
    /// </summary>
    private (int Done, int Needed)? shownCounter;
    /// <summary>
    /// Set to true by Initialize, so a blessing that is linked while disabled sounds at its first
    /// sync, and after that only when it turns from enabled to disabled.
    /// </summary>
    private bool lastEnableStatus = true;
    private bool isDragging;

    /// <summary>Null also while a lost blessing is still dissolving.</summary>
    public RogueBuffBase? LinkedBuff { get; private set; }

    /// <summary>
    /// Not the same as a null LinkedBuff: after Cleanup this stays false until InitializeAsEmpty.
    /// Meanwhile the bar neither gives the dissolving slot to a new blessing nor destroys it as
    /// spare, though it already seats it among the last.
    /// </summary>
    public bool IsEmpty { get; private set; }

    public bool IsContentVisible => content.Active;

    /// <summary>It starts empty.</summary>
    public static RogueBuffDisplaySlot AddTo(SceneObject parent)
    {
        SceneObject root = parent.Box("BlessingSlot", (0, 0, Size, Size));
        return root.Add<RogueBuffDisplaySlot>(slot => slot.LayOut(root));
    }

    /// <summary>Only shows the blessing: outside a bar it has no counter, makes no sound and answers no finger.</summary>
    public void Initialize(RogueBuffBase buff) => Initialize(null, buff);

    public void Initialize(RogueBuffDisplayPanel? owner, RogueBuffBase buff)
    {
        panel = owner;
        LinkedBuff = buff;
        IsEmpty = false;
        group.BlocksPointer = owner != null;
        lastEnableStatus = true;
        shownCounter = null;
        iconImage.Show(buff.imageUI);
        // Clears whatever material an earlier dissolve left on the picture; the next line but one
        // likewise brings back the frame that the dissolve switched off.
        iconImage.Material = null;
        frame.Sprite = Sprites.Get(buff.OfRarity("ui/blessing-frame"));
        frame.Object.Active = true;
        // Last, because it syncs at once and so needs the panel, the blessing and the reset
        // counter in place.
        SetContentVisible(true);
    }

    public void InitializeAsEmpty()
    {
        Cleanup();
        IsEmpty = true;
        content.Active = false;
    }

    /// <summary>Lets go of the blessing, whose picture stays.</summary>
    public void Cleanup()
    {
        press.EndLongPress();
        LinkedBuff = null;
        isDragging = false;
        HideSwapButton();
        RefreshSellButtonState(animated: false);
    }

    /// <summary>A blessing is hidden while its picture is still flying in.</summary>
    public void SetContentVisible(bool isVisible)
    {
        // Set before the refresh, because IsForSale reads it: a hidden blessing is offered at 0.
        content.Active = isVisible;
        SyncRuntimeState();
        RefreshSellButtonState(animated: false);
    }

    public void OnCounterChanged(int done, int needed)
    {
        SceneObject pill = fractionText.Object.Parent!;
        // Up to three steps are drawn as dots and more as text: 1 of 3 gives three dots with the
        // first one lit, 2 of 5 gives the pill.
        pill.Active = needed > MostDots;
        fractionText.Text = $"<color=#00FF00>{done}</color>/{needed}";
        // The pill grows to the left, where the screen ends: a long one moves its right end out instead.
        pill.Rect!.AnchoredPosition = pill.Rect.AnchoredPosition with { X = MathF.Max(Size, fractionText.PreferredSize().X + 10) };

        dotRoot.Clear();
        for (int dot = 0; dot < needed && needed <= MostDots; dot++)
        {
            // Centres the row: the dots stand 26 apart, so two lie 13 to each side of the middle,
            // and three at -26, 0 and 26.
            Zone place = Zone.Around(Size / 2 + (DotSize + 8) * (dot - (needed - 1) / 2f), Size - 8, DotSize + 6, DotSize + 6);
            Image rim = dotRoot.Picture("Dot", place, "ui/disc");
            rim.Color = Palette.Ink950;
            rim.Object.Picture("Light", Zone.Inset(3), "ui/disc").Color = dot < done ? Palette.Gain : Palette.Ink500;
        }
    }

    // Blessings change their counters and tags without a word to the bar.
    protected override void OnLateStep() => SyncRuntimeState();

    private void LayOut(SceneObject root)
    {
        group = root.Add<CanvasGroup>();
        DungeonInventorySlot.AddWell(root);
        content = root.Layer("Blessing").Add<Image>(touch => touch.Color = Color.Clear).Object;
        bumpTarget = content.Layer("Face");
        iconImage = bumpTarget.Picture("Icon", Zone.Inset(4));
        frame = bumpTarget.Trim("Frame", Zone.Inset(2), "ui/blessing-frame/Common");
        flashOverlay = bumpTarget.Trim("Flash", Zone.Inset(2), "ui/round/18");
        flashOverlay.Color = Color.Clear;
        fractionText = content.Pill("Fraction", (68, 82, 48, 38));
        dotRoot = content.Layer("Dots");
        tagIcons = SlotTagIcons.AddTo(content);
        // Effects and buttons hang on the root and not on content, so hiding or popping the
        // blessing does not hide or scale them.
        LayOutEffects(root);
        LayOutButtons(root);
        // Has to come last, since Cleanup uses the press, the swap button and the sell ticket made
        // just before.
        InitializeAsEmpty();
    }

    private void SyncRuntimeState()
    {
        // Leaves the last picture untouched while a lost blessing dissolves.
        if (LinkedBuff is not { } buff)
            return;
        (int Done, int Needed) counter = panel == null ? (0, 0) : (buff.rogueLogic.CounterNumerator, buff.rogueLogic.CounterDenominator);
        if (counter != shownCounter)
            OnCounterChanged(counter.Done, counter.Needed);
        shownCounter = counter;

        if (panel != null && lastEnableStatus && !buff.EnableStatus)
            AudioManager.PlaySfx("SFX_Buff_Disable");
        lastEnableStatus = buff.EnableStatus;
        iconImage.Color = buff.EnableStatus ? Color.White : InvalidIconColor;
        frame.Color = iconImage.Color;
        tagIcons.Follow(buff.tags);
    }
}
