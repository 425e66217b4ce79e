/*
 * Builds the case for a list of marks and moves the marks between it and their homes. InitPanel
 * calls LayOut, which sizes the leather, makes a slot for each mark and adds the words, and then
 * PlayOpenPresentationAsync, which unrolls the case and flies the marks in. Input stays off until
 * that has ended. CloseAndFlyHomeAsync is the way back, for operations that close the panel before
 * they finish.
 */
namespace Game;

// The leather case, as high as its rows of marks need, and how it opens.
public abstract partial class MistNumberOperatePanelBaseCtrl
{
    private const int MaxMarksPerRow = 5;
    private const int MostDrawnRows = 3;
    private const float CaseMiddle = 1240;
    private const float EmptyCaseHeight = 484;
    private const float FirstRow = 440;
    private const float RowPitch = 246;
    private const float ColumnPitch = 214;
    private const float MarkSize = 166;
    private const float UnrollSeconds = 0.18f;
    private const float MarkFlyStagger = 0.05f;

    /// <summary>The chosen marks go where they live from now on.</summary>
    protected async Task CloseAndFlyHomeAsync(List<MarkChoiceSlotCtrl> chosen)
    {
        // Must come before ClosePanel: slots still attached would be destroyed with the panel, and
        // HomeOf reads the panel's own position.
        List<(SceneObject Mark, Vector3 Home)> flights = chosen.ConvertAll(slot => (slot.Detach(Object), HomeOf(slot.Mark)));
        ClosePanel();
        // Bound to a mark because the panel is gone by now. The list must not be empty, which
        // SubmitMark sees to by skipping ApplyAsync when nothing is chosen.
        await FlyMarks(flights, Ease.InQuad).BoundTo(flights[0].Mark);
        flights.ForEach(flight => flight.Mark.Destroy());
    }

    /// <summary>Where a mark lives: on the table, or else in the bottle.</summary>
    private Vector3 HomeOf(MarkEntity mark)
    {
        SceneObject? lying = MarkDeckService.InstanceOrNull is { } deck ? deck.GetMarkObject(mark.uid) : null;
        // Without a battle screen the panel itself serves as home. The depth is taken from the
        // panel, so the marks fly in its plane.
        SceneObject home = lying != null ? lying : BattleViews.Screen is { } screen ? screen.openDrawPileBtn.Object : Object;
        return home.Position with { Z = Object.Position.Z };
    }

    /// <summary>One after the other.</summary>
    private static Tween FlyMarks(IEnumerable<(SceneObject Mark, Vector3 Target)> flights, EaseFunction ease)
    {
        var all = new Sequence();
        foreach ((int index, (SceneObject mark, Vector3 target)) in flights.Index())
            all.Insert(Pace.Seconds(MarkFlyStagger * index), MarkChoiceSlotCtrl.Fly(mark, target, ease));
        return all.Unscaled();
    }

    private static Vector2 PlaceInCase(int index, int count)
    {
        (int row, int column) = Math.DivRem(index, MaxMarksPerRow);
        // The last row is centred on 600 by its own count. Of 7 marks, index 5 is row 1, column 0
        // of 2, so x is 600 - 107 = 493 and y is 440 + 246 = 686.
        int inRow = Math.Min(count - row * MaxMarksPerRow, MaxMarksPerRow);
        return new Vector2(600 + ColumnPitch * (column - (inRow - 1) / 2f), FirstRow + RowPitch * row);
    }

    private void LayOut(List<MarkEntity> marks)
    {
        // Rounds up, and an empty list still gets one row. Seven marks need 2 rows, so the case is
        // 484 + 492 = 976 high and starts at 1240 - 488 = 752.
        int rows = Math.Max(1, (marks.Count + MaxMarksPerRow - 1) / MaxMarksPerRow);
        float height = EmptyCaseHeight + RowPitch * rows;
        Zone zone = (0, CaseMiddle - height / 2, 1200, height);
        Object.BlurredVeil(0.55f);
        SceneObject frame = Object.Box("Panel", zone);
        // A case of more than three rows uses the picture for three, stretched to its height,
        // which is why the aspect isn't kept.
        leather = frame.Picture("Leather", Zone.Inset(-32, 0, -32, 0), $"case/{Math.Min(rows, MostDrawnRows)}");
        leather.PreserveAspect = false;
        // The same zone as the frame, so one position serves both the eyelet and the slot above
        // it.
        markRoot = Object.Box("Marks", zone).Add<CanvasGroup>();
        foreach ((int index, MarkEntity mark) in marks.Index())
        {
            Vector2 at = PlaceInCase(index, marks.Count);
            frame.Picture("Eyelet", Zone.Around(at.X, at.Y, 196, 196), "case/eyelet");
            slots.Add(MarkChoiceSlotCtrl.AddTo(markRoot.Object, Zone.Around(at.X, at.Y, MarkSize, MarkSize), mark, ChooseMark));
        }

        // True when the last row holds three marks or fewer. The rosettes sit where the first and
        // fifth mark of a full row would be and reach in to 172 + 74 = 246; the outer of four
        // marks would begin at 279 - 83 = 196 and overlap them.
        bool hasFreeCorners = marks.Count <= MaxMarksPerRow * rows - 2;
        foreach (float x in hasFreeCorners ? (float[])[172, 1028] : [])
            frame.Picture("Rosette", Zone.Around(x, FirstRow + RowPitch * (rows - 1), 148, 148), "case/rosette");

        SceneObject content = LayOutWords(frame, height);
        Object.Add<PanelOpenPresentationAnimator>(animator =>
        {
            animator.contentRoots = [content];
            animator.panelExpandDuration = Pace.Seconds(UnrollSeconds);
            animator.contentFadeDuration = Pace.Seconds(animator.contentFadeDuration);
        });
    }

    /// <summary>
    /// Title, Subtitle, Emblem and hasCostItem are read once here, so whatever they depend on must
    /// be set before InitPanel. The button's caption stays empty until RefreshSubmitButtonLabel.
    /// </summary>
    private SceneObject LayOutWords(SceneObject frame, float height)
    {
        SceneObject content = frame.Layer("Content");
        content.Picture("Emblem", Zone.Around(600, -4, 208, 208), $"case/emblem/{Emblem}");
        titleText = content.Label("Title", (60, 130, 1080, 84),
            Lettering.Heading.At(60).Gilded.Shadowed(5).Centered.OnOneLine.Shrinking, Title);
        subtitleText = content.Label("Subtitle", (50, 220, 1100, 104),
            Lettering.Note.At(36).In(Palette.Secondary).Centered.FromTop.Shrinking, Subtitle);
        content.Label("Cost", (50, height - 172, 1100, 52), Lettering.Note.At(34).In(Palette.Secondary).Centered,
            hasCostItem ? "放弃也会用掉这件道具" : "");
        submitButton = content.BrassButton(SubmitName, (320, height - 70, 560, 148), "", () => SubmitMark().Forget()).WithCaptionAt(60);
        inspectController = LookAround.AddTo(Object, content, (1030, height - 56, 120, 120));
        return content;
    }

    private async Task PlayOpenPresentationAsync()
    {
        PanelOpenPresentationAnimator animator = Object.Get<PanelOpenPresentationAnimator>()!;
        try
        {
            TakeInput(false);
            AudioManager.PlaySfx("UI_Popup");
            // The places in the case are noted before the next line moves the slots to their
            // homes, or the flights would have no target.
            List<(SceneObject, Vector3)> flights = slots.ConvertAll(slot => (slot.Object, slot.Object.Position));
            slots.ForEach(slot => slot.Object.Position = HomeOf(slot.Mark));
            // The case is still rolled up.
            await Sprites.SendAheadAsync(leather.Sprite!.Name);
            // The panel can be closed during the wait, and its parts must not be touched after
            // that.
            if (IsDestroyed)
                return;
            await animator.PlayPanelExpandAsync();
            await FlyMarks(flights, Ease.OutQuad).BoundTo(this);
            await animator.FadeContentInAsync();
        }
        finally
        {
            // Also reached when a step above throws: the words are shown and input returns, so the
            // player isn't stuck in halted play with nothing to tap.
            if (!IsDestroyed)
            {
                animator.SetRootVisible(animator.contentRoots[0], visible: true, blocksRaycasts: true);
                TakeInput(true);
            }
        }
    }
}
