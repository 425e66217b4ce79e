/*
 * Builds the plate for one piece of gear and shows its stored state. AddTo makes the plate, gives
 * it a binding that carries the panel and the type, and has LayOut create the parts. LayOut leaves
 * level, texts, price and button caption blank, so Refresh must follow, and must be called again
 * after each change. Refresh reads the state anew each time and keeps no copy.
 */
namespace Game;

/// <summary>A piece of gear on its stand: its level, what it gives, and the price of the next level.</summary>
public sealed class EquipmentUIEntry : Component
{
    public const float Width = 528;
    public const float Height = 640;

    /// <summary>
    /// From centre to centre: pips 26 wide leave gaps of 6, and 15 of them span 14 * 32 + 26 = 474
    /// of the plate's 528.
    /// </summary>
    private const float PipPitch = 32;

    public EquipmentType type;
    public Image iconImage = null!;
    public Label levelText = null!;
    public Label statText = null!;
    public Label infoText = null!;
    public CostRow cost = null!;
    public Button actionButton = null!;
    public Image actionIcon = null!;
    public Button resetButton = null!;
    public List<Image> levelPips = [];
    public Color unlockedIconColor = Color.White;
    public Color lockedIconColor = new(0.5f, 0.5f, 0.5f);

    private readonly AcquiredIconSet icon = new();

    public static EquipmentUIEntry AddTo(SceneObject parent, Zone zone, WarriorsChoiceStatusPanelCtrl panel, EquipmentType type)
    {
        SceneObject plate = parent.Plate($"{type}", zone, "house/row").Object;
        return plate.Add<EquipmentUIEntry>(entry =>
        {
            // The type must be set before LayOut, which looks up the static data by it.
            entry.type = type;
            entry.LayOut(plate, plate.Add<WarriorsChoiceButtonBinding>(binding =>
            {
                binding.controller = panel;
                binding.type = type;
            }));
        });
    }

    public void Refresh()
    {
        EquipmentStatus piece = WarriorsChoiceManager.GetStoredEquipmentState(type);
        UserStatusData warrior = UserStatusDataApi.TryGet();
        levelText.Text = $"{piece.Level}";
        statText.Text = GearTexts.StatLine(piece, warrior);
        infoText.Text = GearTexts.FormatCurrentEffect(type, piece.StatValue, warrior);
        // Level 3 lights the pips with index 0, 1 and 2.
        foreach ((int index, Image pip) in levelPips.Index())
            pip.Sprite = Sprites.Get(index < piece.Level ? "ui/level-dot/on" : "ui/level-dot");
        // When no sprite is delivered, the picture already there stays.
        icon.Set(piece.IconKey, sprite => iconImage.Sprite = sprite ?? iconImage.Sprite);
        iconImage.Color = piece.IsUnlocked ? unlockedIconColor : lockedIconColor;
        // At the maximum the list is empty, so no price of 0 is shown. Before that, NextCost is
        // the price of the unlock or of the next level.
        cost.BuildCosts(piece.IsAtMaximum ? [] : [new CostItem(piece.CostItemOid, piece.NextCost)]);
        // Only the maximum level disables the button here; being short of the currency does not.
        actionButton.Interactable = !piece.IsAtMaximum;
        // The captions say, in turn, that the level is at its maximum, upgrade, and unlock.
        actionButton.Caption().Text = piece.IsAtMaximum ? "已满级" : piece.IsUnlocked ? "升级" : "解锁";
        actionIcon.Sprite = Sprites.Get(piece.IsAtMaximum ? "glyph/laurel-crown" : "glyph/upgrade");
        actionIcon.Color = piece.IsAtMaximum ? Palette.Brass300 : Palette.Prose;
    }

    /// <summary>
    /// Gives back the icons acquired through Refresh when the entry goes.
    /// </summary>
    protected override void OnDestroyed() => icon.ReleaseAll();

    private void LayOut(SceneObject plate, WarriorsChoiceButtonBinding binding)
    {
        EquipmentStaticData piece = WarriorsChoiceManager.GetStaticData(type);
        plate.Picture("Stand", (64, 18, 400, 270), "house/stand");
        iconImage = plate.Picture("Icon", Zone.Around(Width / 2, 138, 210, 210));
        plate.Label("Name", (26, 22, 120, 52), Lettering.Name.In(Palette.Brass300).OnOneLine, piece.Label);
        levelText = plate.Pill("Level", (322, 206, 62, 50));
        // Centres the row for any count. With 4 pips the offsets are -48, -16, 16 and 48; dividing
        // by 2f keeps the half step that an even count needs. The number of pips is fixed here,
        // and Refresh only changes their sprites.
        for (int pip = 0; pip < piece.MaxLevel; pip++)
            levelPips.Add(plate.Picture("Pip", Zone.Around(Width / 2 + (pip - (piece.MaxLevel - 1) / 2f) * PipPitch, 314, 26, 26)));
        statText = plate.Label("Stat", (24, 338, 480, 60), Lettering.Name.Centered.OnOneLine.Shrinking);
        // The colour of the sentence's number is one for paper.
        plate.Trim("Paper", (8, 402, 512, 52), "ui/round/8").Color = Palette.Parchment100;
        Lettering sentence = Lettering.Label.At(32).In(Palette.Prose).Centered.OnOneLine.With(style => style with { MinSize = 30 });
        infoText = plate.Label("Info", (18, 402, 492, 52), sentence);
        cost = CostRow.AddTo(plate, (24, 461, 480, CostEntryView.Height), Alignment.MiddleCenter);
        cost.timesSign = "×";
        cost.unaffordableColor = new Color(1, 0, 0);
        // The caption starts empty because Refresh chooses it. The click goes to the binding,
        // which knows the panel and the type.
        actionButton = plate.BrassButton("Act", (44, 532, 440, 92), "", binding.Upgrade).Sounding("");
        // The left margin moves the caption aside for the icon, which takes up 118 to 170 of the
        // button's 440.
        actionButton.Caption().Margins = new Edges(68, 0, 0, 0);
        actionIcon = actionButton.Object.Picture("icon", (118, 20, 52, 52));
        resetButton = plate.RoundButton("Reset", (430, 20, 78, 78), "anticlockwise-rotation", binding.Reset).Sounding("");
    }
}
