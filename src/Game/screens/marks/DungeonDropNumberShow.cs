/*
 * Draws a mark from the values it is given and keeps what it needs to notice a change.
 * SetMistNumber sets everything without animation; SyncMistNumber remembers the old number and
 * type, calls it, and then plays effects for what differs. SetNumber and SetPicture exclude each
 * other: one shows digits on a coloured face, the other a picture without them. Holding and
 * selecting share the highlight ring, so the code that switches it looks at both isSelected and
 * pose.IsHeld.
 */
namespace Game;

/// <summary>The look of one mark, wherever it is shown: its number or picture, and the icons of its type and effect.</summary>
public sealed partial class DungeonDropNumberShow : DungeonDropChoiceShow
{
    private const int LargestNumber = 999;
    private const int RestingOrder = 45;
    private const int HeldOrder = 100;
    private const float OneDigitSize = 88;
    private const float TwoDigitSize = 72;
    private const float ThreeDigitSize = 54;

    public SortingGroup sortingGroup = null!;
    public MarkPose pose = null!;

    /// <summary>All that is seen; it trembles and pops, so that the mark's own place and scale stay true.</summary>
    public SceneObject body = null!;
    public SpriteRenderer typeIcon = null!;
    public SpriteRenderer effectIcon = null!;

    /// <summary>Without it the keywords of the tooltip are explained instead.</summary>
    public bool showColorAttributeInTooltip = true;

    /// <summary>
    /// Null while a picture is shown. Effects on the digits and the comparison in SyncMistNumber
    /// depend on this.
    /// </summary>
    private int? displayedNumber;
    private NumberType displayedNumberType = NumberType.Normal;
    private bool isSelected;
    [NotCopied] private Tween? labelMotion;
    [NotCopied] private Tween? bodyMotion;
    [NotCopied] private Tween? selectionPulse;
    [NotCopied] private SceneObject? floatingText;

    public string TargetSortingLayer
    {
        get => sortingGroup.SortingLayer;
        set => sortingGroup.SortingLayer = value;
    }

    public static Color GetDisplayColor(ColorType colorType) => colorType == ColorType.None ? Color.White : Palette.Of(colorType);

    /// <summary>Shows a mark from scratch.</summary>
    public void SetMistNumber(
        Sprite? markSprite, MarkType markType, ColorType c, float number, NumberEffect numberEffect, IEnumerable<NumberType>? numberTypes,
        bool isVisible = true, bool isUI = false)
    {
        highlight.Active = isSelected || pose.IsHeld;
        // Must be set before SetNumber runs, which takes the digits' colours from it. A hidden
        // mark gets None, so that neither face nor ring gives its colour away.
        colorType = isVisible ? c : ColorType.None;
        background.Sprite = GetBackgroundByColor(colorType);
        highlight.Get<SpriteRenderer>()!.Sprite = Sprites.Get($"mark/{colorType}/highlight");
        if (!isVisible)
            SetPicture(contentSprite, Sprites.Get("mark/hidden"));
        else if (markType == MarkType.ItemMark)
            SetPicture(contentSprite, Framed(markSprite));
        else if (markType == MarkType.Number)
            SetNumber((int)Math.Clamp(MathF.Round(number), 0, LargestNumber));
        else
            Log.Info("异常刻印类型");
        // The icons of a hidden mark are reset too, as they would reveal what it is.
        SetNumberType(isVisible ? numberTypes : null);
        SetNumberEffect(isVisible ? numberEffect : NumberEffect.Default);
    }

    /// <summary>Shows the mark again; a new number or type is played up.</summary>
    public void SyncMistNumber(
        Sprite? markSprite, MarkType markType, ColorType c, float number, NumberEffect numberEffect, IEnumerable<NumberType>? numberTypes,
        bool isVisible = true, bool isUI = false)
    {
        (int? numberBefore, NumberType typeBefore) = (displayedNumber, displayedNumberType);
        // Without a new sprite the present one is kept, so that an item mark does not run into the
        // null check of SetPicture.
        SetMistNumber(markSprite ?? contentSprite.Sprite, markType, c, number, numberEffect, numberTypes, isVisible);
        // Both values must be numbers. A mark that turns from a picture into a number, or back,
        // has no difference to show.
        if (numberBefore is { } before && displayedNumber is { } now && before != now)
            PlayNumberChangeEffect(before, now);
        // Losing a type is not played up, only gaining one or changing to another.
        if (displayedNumberType != NumberType.Normal && displayedNumberType != typeBefore)
            PlayNumberTypeAddedEffect();
    }

    public void SetNumber(int num)
    {
        displayedNumber = Math.Clamp(num, 0, LargestNumber);
        // The reverse of what SetPicture does; the two must stay in step, or digits and picture
        // would overlap.
        markValueText.Object.Active = background.Object.Active = true;
        contentSprite.Object.Active = false;
        markValueText.Text = $"{displayedNumber}";
        Color label = GetDisplayColor(colorType);
        // More digits get a smaller size: 7 is set at 88, 42 at 72 and 120 at 54. Foot, glow and
        // outline are mixed from the mark's colour, so a change of colour needs another call.
        Lettering.Number.At(displayedNumber switch { < 10 => OneDigitSize, < 100 => TwoDigitSize, _ => ThreeDigitSize })
            .In(DigitColor).Outlined(5.5f).Glowing(label.WithAlpha(0.6f))
            .With(style => style with { Foot = Color.Lerp(label, Color.White, 0.1f), OutlineColor = Color.Lerp(label, Color.Black, 0.9f) })
            .ApplyTo(markValueText);
    }

    public override void SetPicture(SpriteRenderer renderer, Sprite? sprite)
    {
        // Leaves before anything is changed, so the mark keeps its former number or picture.
        if (sprite is null)
        {
            Log.Warning($"<color=yellow>SetPicture sprite为null!</color> 物体: {HolderName}");
            return;
        }
        displayedNumber = null;
        markValueText.Object.Active = background.Object.Active = false;
        renderer.Object.Active = true;
        renderer.Sprite = sprite;
        // Scales by width to the mark's diameter of 1.54: a sprite 3.08 units wide gets 0.5. The
        // height follows by the same factor.
        renderer.Object.LocalScale = new Vector2(MarkPose.Diameter / sprite.Size.X);
    }

    public void SetNumberType(IEnumerable<NumberType>? numberTypes)
    {
        // Writes the field directly, so SyncMistNumber has to save the old type before this runs.
        NumberTypeSemantics.TryGetActiveType(numberTypes, out displayedNumberType);
        ShowIcon(typeIcon, MarkDialogStaticConfig.GetNumberTypeIconName(displayedNumberType));
        // Relies on a null list giving Normal, as the list is counted here without a check. It is
        // gone through more than once, so it must allow repeated reading.
        if (displayedNumberType != NumberType.Normal && numberTypes!.Count() > 1)
            LogSeveralTypes([.. numberTypes!]);
    }

    public void SetNumberEffect(NumberEffect numberEffect) =>
        ShowIcon(effectIcon, MarkDialogStaticConfig.GetNumberEffectIconName(numberEffect));

    /// <summary>
    /// Hides the icon only. displayedNumberType stays, so a later sync with the same type shows the
    /// icon again without the added effect.
    /// </summary>
    public void CloseAllNumberType() => typeIcon.Object.Active = false;

    public void CloseAllNumberEffect() => effectIcon.Object.Active = false;

    /// <summary>
    /// The filter runs when the result is enumerated, so it reflects the icons at that moment.
    /// </summary>
    public IEnumerable<SceneObject> GetActiveEffectObjects() => new[] { typeIcon.Object, effectIcon.Object }.Where(icon => icon.Active);

    /// <summary>True fades the picture of a mark that has been used; false leaves it as it is.</summary>
    public void SetGrayState(bool usable)
    {
        if (usable)
            contentSprite.Color = Color.White.WithAlpha(0.25f);
    }

    /// <summary>A mark that is held lies above all others, larger and with a bright ring.</summary>
    public void SyncMarkSorting(bool isDragging)
    {
        sortingGroup.Order = isDragging ? HeldOrder : RestingOrder;
        pose.IsHeld = isDragging;
        // A selected mark keeps its ring when it is let go.
        highlight.Active = isDragging || isSelected;
    }

    /// <summary>The ring of a mark that is selected for a refresh pulses.</summary>
    public void ShowSelected(bool selected)
    {
        // A repeated call would otherwise restart the pulse from the beginning.
        if (selected == isSelected)
            return;
        isSelected = selected;
        highlight.Active = selected || pose.IsHeld;
        // The killed pulse may stop anywhere between 0.93 and 1, so the scale is reset after it.
        // The pulse loops without end, and this is what stops it.
        selectionPulse?.Kill();
        highlight.LocalScale = Vector2.One;
        if (selected)
            selectionPulse = highlight.ScaleTo(0.93f, 0.55f).WithEase(Ease.InOutSine).WithLoops(-1, LoopMode.BackAndForth).Unscaled();
    }

    /// <summary>For a long press on a mark of a list or an offer.</summary>
    public void ShowThisMarkInfo()
    {
        // A look made by AddTo alone may have no MistNumber beside it and then has nothing to
        // explain.
        if (Object.Get<MistNumber>() is not { } mark)
        {
            Log.Warning("[DungeonDropNumberShow] Cannot show info: MistNumber component not found!");
            return;
        }
        if (!mark.isVisible)
            return;
        // Uses the realtime variant, so that a long press is answered while the game is paused.
        StartRoutine(UITrembleEffect.TrembleDecayRealtime(body, LongPressTrembleIntensity, LongPressTrembleDuration));
        MarkTooltip.Show(mark, LongPressButton.CurrentScreenPosition, LongPressButton.CurrentSourceHeight, showColorAttributeInTooltip);
    }

    public void HideThisMarkInfo() => UiPresentTool.closeInformationDialog();

    /// <summary>
    /// Mostly white with a hint of the mark's colour: a channel of 0 becomes 0.72, and a channel of
    /// 1 stays 1. It is computed on each read, so a running label effect follows a change of
    /// colour.
    /// </summary>
    private Color DigitColor => Color.Lerp(GetDisplayColor(colorType), Color.White, 0.72f);

    private string HolderName => Object.Parent is { } parent ? parent.Name : Name;

    private void LogSeveralTypes(List<NumberType> types) => Log.Info(
        $"<color=red>NumberType数量异常!</color>\n物体: {HolderName}\n生成序号: {Object.SiblingIndex}\n刻印信息: {colorType}_{markValueText.Text}\n"
        + $"NumberType数量: {types.Count}\nNumberType内容: [{string.Join(", ", types)}]\n当前显示: {displayedNumberType}");

    /// <summary>An item among the marks wears a frame of its own colour. Items' pictures are named by their ids.</summary>
    private static Sprite? Framed(Sprite? item) => int.TryParse(item?.Name, out int id) ? Sprites.Find($"mark/item/{id}") ?? item : item;

    private static void ShowIcon(SpriteRenderer icon, string address)
    {
        icon.Object.Active = address != "";
        if (address != "")
            icon.Sprite = Sprites.Get("mark/badge/" + address);
    }
}
