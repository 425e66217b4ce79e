/*
 * Draws one spirit as a card in a list and reports taps and holds through callbacks given by its
 * owner. AddTo builds the parts, Setup fills them from the data and sizes the card, and
 * ConfigureWithLongPress connects the gestures. Icon and lock state can be set later and in either
 * order, because both are remembered and drawn together by ApplyLockVisual. Setup must come before
 * these calls, since the level text reads Data.
 */
using static Game.SpiritUiFallback;

namespace Game;

/// <summary>One spirit in the nest's list. It tells its owner of a tap, a hold and the end of a hold; a drag scrolls the list.</summary>
public sealed class SpiritCollecPieceUI : Component
{
    private const float LeastHeight = 300;
    private const float EffectsTop = 144;
    /// <summary>
    /// The card's 1080 less the left inset of 290 and a right margin of 24. Setup measures the
    /// texts with this same width, so it must match the column or the height comes out wrong.
    /// </summary>
    private const float EffectsWidth = 766;

    private Image borderImage = null!;
    private SceneObject selectionHighlight = null!;
    private Image rarityFrame = null!;
    private Image iconImage = null!;
    private Label nameText = null!;
    private Label rarityText = null!;
    private Label levelText = null!;
    private Label effectText = null!;
    private Label extraEffectText = null!;
    private Slider levelSlider = null!;
    private SceneObject lockedMask = null!;
    private LongPressButton gestures = null!;

    private Sprite? _iconSprite;
    /// <summary>
    /// What the card shows, which SetVisualLocked and SetVisualUnlocked can make differ from
    /// Data.isUnlocked until the next Setup.
    /// </summary>
    private bool _visualUnlocked = true;

    /// <summary>
    /// Null until Setup has run, so DataOid must not be read before.
    /// </summary>
    public SpiritCollecData Data { get; private set; } = null!;

    public long DataOid => Data.oid;

    public bool IsHighlighted => selectionHighlight.Active;

    public static SpiritCollecPieceUI AddTo(SceneObject list)
    {
        SceneObject root = list.Plate("Spirit", (0, 0, 1080, LeastHeight), "ui/field").Object;
        // Setup looks this element up to set the card's height, so it has to be there.
        root.Add<LayoutElement>();
        return root.Add<SpiritCollecPieceUI>(card =>
        {
            card.borderImage = root.Trim("Border", Zone.Whole, "ui/outline/18");
            card.iconImage = root.Picture("Icon", (24, 30, 240, 240));
            card.rarityFrame = root.Picture("Frame", (24, 30, 240, 240));
            card.nameText = root.Label("Name", (290, 20, 560, 54), Lettering.Name.At(44).OnOneLine);
            card.rarityText = root.Plate("Rarity", (290, 80, 130, 52), "ui/well").Object
                .Label("Text", Zone.Whole, Lettering.Label.Centered);
            card.levelSlider = root.Bar("LevelBar", (440, 92, 380, 28), "#E7B252");
            card.levelText = root.Label("Level", (840, 80, 216, 52), Lettering.Name.At(36).In(Palette.Brass300));
            card.LayOutEffects(root.Box("Effects", Zone.Inset(290, EffectsTop, 1080 - 290 - EffectsWidth, 0)));
            card.lockedMask = root.Trim("Locked", Zone.Whole, "ui/round/18").Object;
            card.lockedMask.Get<Image>()!.Color = Palette.Ink950.WithAlpha(0.42f);
            card.lockedMask.Picture("Padlock", Zone.Around(228, 234, 84, 84), CatalogCardUICtrl.Padlock);
            card.selectionHighlight = root.Trim("Selected", Zone.Whole, "ui/outline/18").Object;
            card.selectionHighlight.Get<Image>()!.Color = Palette.Brass300;
            card.selectionHighlight.Trim("Badge", (880, 18, 180, 56), "ui/chip/on").Object
                .Label("Text", Zone.Whole, Lettering.Label.In(Palette.Prose).Centered, "已装备");
            card.selectionHighlight.Active = false;
            card.gestures = root.Add<LongPressButton>(hold =>
            {
                hold.enablePressTremble = true;
                hold.abandonsOnExit = true;
            });
        });
    }

    /// <summary>
    /// Can be called again to show another spirit on the same card: it ends a running gesture and
    /// overwrites texts, colours, level and lock. Selection and callbacks stay, so the owner sets
    /// those itself.
    /// </summary>
    public void Setup(SpiritCollecData data)
    {
        Data = data;
        gestures.ResetState();
        SetText(nameText, data.name, UnknownName);
        (rarityText.Text, rarityText.Color) = SpiritCollecRarityStyle.Get(data.rarity);
        rarityFrame.Show(ItemSlotUIBaseCtrl.FrameOf(ItemSlotUIBaseCtrl.ConvertSpiritRarityToItemRarity(data.rarity)));
        borderImage.Color = rarityText.Color.WithAlpha(0.45f);
        SetText(effectText, data.defaultEffect, EmptyEffect);
        extraEffectText.Text = BuildExtraEffectLabel(data);
        // The card grows with its wrapped texts but never falls below 300. Texts of 88 need 144 +
        // 88 + 24 = 256 and get 300; texts of 176 need and get 344.
        float effects = effectText.PreferredSize(EffectsWidth).Y + extraEffectText.PreferredSize(EffectsWidth).Y;
        Object.Get<LayoutElement>()!.PreferredHeight = MathF.Max(LeastHeight, EffectsTop + effects + 24);
        // The upper end is set first, so that the level is never measured against the range of the
        // spirit shown before.
        levelSlider.Max = data.maxLevel;
        levelSlider.Value = data.level;
        // Forgets the former spirit's picture, so that the card does not show it until SetIcon
        // brings the new one.
        _iconSprite = null;
        ApplyLockVisual(data.isUnlocked);
    }

    /// <summary>
    /// Assigns the callbacks instead of adding to them, so configuring a card again does not make
    /// one tap count twice. The reset comes first, so that a hold begun under the old callbacks
    /// does not end in the new ones.
    /// </summary>
    public void ConfigureWithLongPress(bool interactable, Action onClick, Action onLongPress, Action onLongPressEnd)
    {
        gestures.ResetState();
        gestures.Enabled = interactable;
        gestures.onClick = onClick;
        gestures.onLongPressStart = onLongPress;
        gestures.onLongPressEnd = onLongPressEnd;
    }

    public void UpdateSelectionState(bool isSelected) => selectionHighlight.Active = isSelected;

    public void SetIcon(Sprite? icon)
    {
        _iconSprite = icon;
        // Draws with the remembered lock state, so an icon that comes late does not unlock a card
        // shown as locked.
        ApplyLockVisual(_visualUnlocked);
    }

    public void SetVisualLocked() => ApplyLockVisual(false);

    public void SetVisualUnlocked() => ApplyLockVisual(true);

    /// <summary>
    /// Gives up to two lines, for the present extra effect and the next one with its level. With
    /// neither, the text is empty.
    /// </summary>
    private static string BuildExtraEffectLabel(SpiritCollecData data)
    {
        List<string> lines = [];
        if (data.currentExtraEffect != "")
            lines.Add($"当前：{data.currentExtraEffect}");
        if (data.nextExtra is { } next)
            lines.Add($"下一级 Lv.{next.level}：{next.effect}");
        return string.Join('\n', lines);
    }

    private void LayOutEffects(SceneObject column)
    {
        Lettering small = Lettering.Card.With(style => style with { Size = 32, LineHeight = 44 }).FromTop;
        column.Stacked(spacing: 0);
        effectText = column.Label("Effect", Zone.Whole, small);
        extraEffectText = column.Label("Extra", Zone.Whole, small.In(Palette.Secondary));
    }

    /// <summary>
    /// The one place that draws the lock: level text, icon and mask change together. A locked card
    /// shows 锁定 in place of its level.
    /// </summary>
    private void ApplyLockVisual(bool isUnlocked)
    {
        _visualUnlocked = isUnlocked;
        levelText.Text = isUnlocked ? $"Lv.{Data.level}" : "锁定";
        ApplyIcon(iconImage, _iconSprite, isUnlocked);
        lockedMask.Active = !isUnlocked;
    }
}
