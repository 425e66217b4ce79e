/*
 * Builds the panel's nodes, fills them from the offer and plays the entrance. LayOut makes the
 * fixed parts when the page is built; AssignSelectBuff then adds one card and one cast of light
 * for each blessing, at the same index in both lists, and ShowLights relies on that pairing.
 * PlayOpening has to come after the cards are in place, since it takes their present positions as
 * the ones to arrive at.
 */
namespace Game;

// What stands where, and how it comes in.
public sealed partial class RunningChooseBuffPanelUICtrl
{
    private const float CardTop = 664;
    private const float CardPitch = 390;
    private const float CardInSeconds = 0.28f;
    private const float CardStagger = 0.05f;
    private const float CardRise = 90;
    private const float RestingCastAlpha = 0.55f;
    private const float ArmedCastAlpha = 0.9f;

    private static readonly Color OrbColor = "#F0DDFF";

    private static readonly ParticlePreset Motes = new(4, new ParticleLayer(Shape.Glow, 22, new(14, 30), new(2.5f, 4))
    {
        Over = 4,
        Radius = new(150, 680),
        Speed = new(20, 60),
        FadeIn = 0.3f,
    })
    {
        Loops = true,
        Color = "#FFCB7A",
    };

    [Template(ForestMainUIPanels.runningChooseBuffPanel)]
    private static void Build(SceneObject root) => root.AsPage().Add<RunningChooseBuffPanelUICtrl>(panel => panel.LayOut(root));

    /// <summary>
    /// Hands back the label of the amount, so that the caller can set it at once, as for the
    /// crystals, or keep it for later changes, as for the reroll cost.
    /// </summary>
    private static Label AddPrice(Button button, string words, string picture, Color color)
    {
        var line = new PriceLine(button.Object, Zone.Whole);
        line.Words($"{words} ", Lettering.Name.At(44).Shadowed());
        return line.Amount(picture, 68, Lettering.Number.At(42).Outlined(0).Shadowed().In(color));
    }

    private void LayOut(SceneObject page)
    {
        page.BlurredVeil(0);
        veil = page.Trim("Dusk", Zone.Inset(-50, -30, -50, -30), "blessing/veil");
        content = page.Layer("Content");
        castRoot = content.Layer("Casts");
        armedLight = content.Picture("Light", Zone.Around(600, 1080, 1500, 1500), "ui/glow");
        armedLight.Color = Color.Clear;
        content.Box("Motes", Zone.Around(600, 1250, 0, 0)).Add<ParticleEffect>(motes =>
        {
            motes.Preset = Motes;
            motes.PlaysByItself = true;
            motes.IsUnscaled = true;
            motes.IsPartOfCanvas = true;
        });
        LayOutHeadings();
        buffSlotRoot = content.Layer("Cards");

        buttonRow = content.Layer("Buttons");
        abandonButton = buttonRow.GlassButton(AbandonName, (24, 1804, 456, 124), "", () => AbandonSelectBuff().Forget()).Sounding("");
        AddPrice(abandonButton, "放弃", PriceLine.CrystalPicture, "#BFF7F0").Text = $"+{AbandonCrystals}";
        rerollButton = buttonRow.GlassButton(RerollName, (504, 1804, 456, 124), "", () => ReRollBuff().Forget()).Sounding("");
        costText = AddPrice(rerollButton, "重选", $"item/{ItemSO.ShopOrbOid}", OrbColor);
        returnButton = buttonRow.GlassButton(ReturnName, (504, 1804, 456, 124), "返回", ReturnFromSwapMode).WithCaptionAt(44).Sounding("");
        // It shares its place with the reroll button, so just one of the two may be shown.
        // Starting inactive lets FadeTo bring it in from alpha 0.
        returnButton.Object.Active = false;
        inspectController = LookAround.AddTo(page, buttonRow, (1052, 1804, 124, 124));
        // Ten units of margin above and below a card of the least height. The zone is set here,
        // before the length of any text is known.
        Zone cardRow = (30, CardTop - 10, 1140, BuffChooseSlotUICtrl.LeastHeight + 20);
        GuideTarget.Attach(content.Box("CardRow", cardRow), "RunningChooseBuffPanel.GuideCards");
        GuideTarget.Attach(abandonButton.Object, "RunningChooseBuffPanel.GuideAbandon");
    }

    private void LayOutHeadings()
    {
        heading = content.Layer("Heading");
        heading.Trim("Shade", Zone.Around(600, 500, 1240, 370), "ui/glow").Color = Palette.Ink950.WithAlpha(0.5f);
        heading.Label("Title", (100, 440, 1000, 120), Lettering.Title.Shadowed(8), "选择一个祝福");
        heading.Picture("Right", (951, 486, 97, 28), "blessing/flourish");
        // The same picture mirrored by a negative X scale. Its left edge mirrors the right one
        // about the middle at 600: 1200 - (951 + 97) = 152.
        heading.Picture("Left", (152, 486, 97, 28), "blessing/flourish").Object.LocalScale = new Vector2(-1, 1);
        Lettering hint = Lettering.Name.At(44).In(Palette.Brass300).Outlined(6).Centered;
        swapHint = content.Layer("SwapHint");
        swapHint.Trim("Shade", Zone.Around(600, 575, 900, 260), "ui/glow").Color = Palette.Ink950.WithAlpha(0.9f);
        swapHint.Label("Question", (370, 540, 480, 70), hint, "祝福已满，换掉一个？");
        swapHint.Active = false;
    }

    /// <summary>All cards are as long as the longest text needs, and the buttons make room for them.</summary>
    private void AssignSelectBuff()
    {
        foreach ((int index, RogueBuffBase buff) in Offer.Buffs.Index())
        {
            buff.ResetRuntimeState();
            buff.InitialRogueBuff();
            float offset = OffsetOf(index);
            var card = BuffChooseSlotUICtrl.AddTo(buffSlotRoot, 600 + offset - BuffChooseSlotUICtrl.Width / 2, CardTop);
            card.SetBuffSlot(buff, this);
            cards.Add(card);
            // The sign of the offset picks the picture: 0 left of the middle, 1 in the middle, 2
            // right of it. Two cards, at -195 and 195, use 0 and 2.
            string cast = $"{buff.OfRarity("blessing/cast")}/{Math.Sign(offset) + 1}";
            casts.Add(castRoot.Picture("Cast", Zone.Around(600 + offset, 1880, 700, 640), cast));
            // Starts clear; ShowLights fades it in at the end of PlayOpening.
            casts[^1].Color = Color.White.WithAlpha(0);
        }
        // DefaultIfEmpty yields 0 for an empty offer, where Max alone would throw.
        float overflow = cards.Select(card => card.TextOverflow).DefaultIfEmpty().Max();
        cards.ForEach(card => card.Lengthen(overflow));
        // Buttons and casts move down by as much as the cards grow, which keeps the gaps between
        // them.
        buttonRow.Rect!.AnchoredPosition -= new Vector2(0, overflow);
        castRoot.Rect!.AnchoredPosition -= new Vector2(0, overflow);
    }

    /// <summary>Of a card's middle from that of the screen.</summary>
    private float OffsetOf(int index) => CardPitch * (index - (Offer.Buffs.Count - 1) / 2f);

    /// <param name="isReroll">All but the cards stood there already.</param>
    private Tween PlayOpening(bool isReroll)
    {
        var opening = new Sequence();
        float seconds = Pace.Seconds(CardInSeconds);
        foreach ((int index, BuffChooseSlotUICtrl card) in cards.Index())
        {
            RectNode place = card.Object.Rect!;
            // Must be read before the card is shifted by CardRise, or the card would come to rest
            // in the shifted place.
            Vector2 rest = place.AnchoredPosition;
            card.group.Alpha = 0;
            // No card takes input until the whole sequence is complete; then all are switched on
            // together.
            card.SetSlotInteractable(false);
            place.AnchoredPosition += new Vector2(0, CardRise);
            // Three cards start at 0, 0.05 and 0.1 seconds, before Pace adjusts the times. Join
            // runs the fade alongside the move just inserted.
            opening.Insert(Pace.Seconds(CardStagger * index), place.MoveAnchoredTo(rest, seconds).WithEase(Ease.OutCubic))
                .Join(card.group.FadeTo(1, seconds));
        }
        // On a reroll these parts are left out, so they keep their alpha instead of blinking.
        foreach (SceneObject part in isReroll ? [] : (SceneObject[])[veil.Object, heading, buttonRow])
        {
            CanvasGroup fade = part.GetOrAdd<CanvasGroup>();
            fade.Alpha = 0;
            opening.Insert(0, fade.FadeTo(1, seconds));
        }
        ShowLights();
        return opening.OnComplete(() => cards.ForEach(card => card.SetSlotInteractable(true))).Unscaled().BoundTo(this);
    }

    private void ShowLights()
    {
        // Zip pairs card and cast by index. In swap mode all casts go dark; otherwise the armed
        // card's shines at 0.9 and the others at 0.55.
        foreach ((BuffChooseSlotUICtrl card, Image cast) in cards.Zip(casts))
            Shine(cast, Color.White.WithAlpha(IsInSwapMode ? 0 : card == ArmedSlot ? ArmedCastAlpha : RestingCastAlpha));
        // The light jumps below the armed card and only its colour is animated. With no card armed
        // it stays where it was and fades out there in its last colour.
        if (ArmedSlot != null)
            armedLight.Object.Position = armedLight.Object.Position with { X = ArmedSlot.Object.Position.X };
        Shine(armedLight, ArmedSlot != null ? ArmedSlot.buffChoose.RimColor().WithAlpha(0.3f) : armedLight.Color.WithAlpha(0));

        static void Shine(Image light, Color color)
        {
            // Arming cards in quick succession calls this again before the last fade is over; the
            // old tween would otherwise keep writing the colour.
            Tween.KillAll(light);
            light.ColorTo(color, Pace.Seconds(CardInSeconds)).Unscaled();
        }
    }
}
