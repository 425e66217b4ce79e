/*
 * Builds the story's objects under one root and adds the timeline tracks that move them. Build
 * lays the pages end to end, then adds the closing fade, and the clouds last because they span the
 * total. AddStrips and AddCaptions create their objects once and return a delegate that sets their
 * state from a second of the page, so a jump in time needs none of the frames before it. The
 * tracks share one list of pages, through which the open page closes the others.
 */
namespace Game;

/// <summary>The pages of the opening story as objects, and the timeline that reveals them: a track a page, then the closing fade.</summary>
public static class OpeningStoryTimeline
{
    public const string GroundName = "StoryGround";
    public const string FadeTrack = "Overall Fade";

    /// <summary>How far the clouds pass to either side in the whole story.</summary>
    private const float CloudDrift = 70;

    /// <summary>The share of the closing fade after which the black lifts from the maze.</summary>
    private const float BlackAt = 0.7f;

    public static string TrackOf(int pageIndex) => $"Page {pageIndex + 1:00} Animation";

    public static string NameOf(int pageIndex) => $"Page_{pageIndex + 1:00}";

    /// <summary>
    /// Must match the names that AddStrips gives its layers; index 0 gives
    /// StripRoot/Strip_01/Animation_Reveal/Animation_Effect.
    /// </summary>
    public static string EffectTargetPath(int stripIndex) => $"StripRoot/Strip_{stripIndex + 1:00}/Animation_Reveal/Animation_Effect";

    public static Template TemplateFor(OpeningStoryIntroConfig config) => new(nameof(OpeningStoryTimeline), root => Build(root, config));

    private static void Build(SceneObject root, OpeningStoryIntroConfig config)
    {
        Timeline timeline = root.AsPage().Add<Timeline>();
        Image ground = root.Plate(GroundName, Zone.Inset(-100), "story_ground");
        ground.Mode = SpriteMode.Simple;
        ground.Object.Add<Button>().Look = Theme.Unchanging;
        // The callbacks hold this same list, so a page's track also switches off the pages added
        // after it.
        List<SceneObject> pages = [];
        foreach ((int index, OpeningStoryPage page) in config.pages.Index())
        {
            SceneObject sheet = root.Layer(NameOf(index));
            Action<float> show = AddStrips(sheet, config, page) + AddCaptions(sheet, config, page);
            // Read before the track is added, so that the page begins where the one before it
            // ended.
            float start = timeline.Duration;
            float length = OpeningStoryPageTiming.GetTimelinePageDuration(config, page);
            pages.Add(sheet);
            // The range includes its start but not its end, so where two pages meet only the later
            // one claims the moment.
            timeline.Add(TrackOf(index), start, length, progress =>
            {
                // A jump to the closing fade is inside no page: the one that was open fades.
                if (timeline.Position >= start && timeline.Position < start + length)
                    pages.ForEach(other => other.Active = other == sheet);
                show(progress * length);
            });
        }
        AddClosingFade(timeline, config.finalFadeDuration, ground, pages);
        // Moves the ground from -70 through 0 at half time to 70.
        timeline.Add("Clouds", 0, timeline.Duration, progress =>
            ground.Rect.AnchoredPosition = new Vector2(CloudDrift * (2 * progress - 1), 0));
    }

    /// <returns>What shows them at a second of their page.</returns>
    private static Action<float> AddStrips(SceneObject sheet, OpeningStoryIntroConfig config, OpeningStoryPage page)
    {
        SceneObject strips = sheet.Layer("StripRoot");
        Action<float> show = _ => { };
        // The slides decide how many strips are built. A page has strips and layouts for indexes 0
        // to 3 only, so there must be no more than four slides.
        foreach ((int index, OpeningStoryFiles.Slide slide) in OpeningStoryFiles.TimelineMotions.slides.Index())
        {
            SceneObject frame = strips.Layer($"Strip_{index + 1:00}");
            page.GetStripFrameLayout(index)!.Apply(frame.Rect!);
            SceneObject reveal = frame.Layer("Animation_Reveal");
            reveal.Add<RectMask>();
            CanvasGroup fade = reveal.Add<CanvasGroup>();
            AddPicture(reveal, "Animation_Effect", page.Strips[index], page.GetStripImageLayout(index)!);
            reveal.Picture("Frame", Zone.Whole, "story_frame").PreserveAspect = false;
            show += seconds =>
            {
                // The eased alpha drives the position too, so the strip reaches its place just as
                // it turns opaque: with fromX 200, an alpha of 0.75 leaves it 50 beside its place.
                fade.Alpha = Ease.OutCubic(Share(seconds - slide.start, config.transitionDuration));
                reveal.Rect!.AnchoredPosition = new Vector2(slide.fromX * (1 - fade.Alpha), 0);
            };
        }
        return show;
    }

    /// <returns>What shows them at a second of their page.</returns>
    private static Action<float> AddCaptions(SceneObject sheet, OpeningStoryIntroConfig config, OpeningStoryPage page)
    {
        SceneObject captions = sheet.Layer("TextRoot");
        Action<float> show = _ => { };
        // With the default pace the strips end at 2 * 0.65 + 0.25 = 1.55, so the first caption
        // starts at 1.8 and, without a lead delay, the second at 1.8 + 0.15 + 0.7 = 2.65.
        foreach (OpeningStorySlotTiming slot in OpeningStoryPageTiming.BuildSlotSchedule(config, page).Where(slot => slot.hasText))
        {
            OpeningStoryTextPiece text = page.GetTextPiece(slot.stripIndex)!;
            Image caption = AddPicture(captions, $"Text_{slot.stripIndex + 1:00}", text.sprite, text.layout);
            float start = slot.startTime + MathF.Max(text.revealLeadDelay, 0);
            float fade = OpeningStoryPageTiming.GetTextFadeDuration(config);
            show += seconds => caption.Color = Color.White.WithAlpha(Share(seconds - start, fade));
        }
        return show;
    }

    private static void AddClosingFade(Timeline timeline, float seconds, Image ground, List<SceneObject> pages)
    {
        Image black = timeline.Object.Box("Black", Zone.Inset(-100)).Add<Image>();
        // The black lies over everything, and without this it could catch the taps meant for the
        // ground's button.
        black.RaycastTarget = false;
        timeline.Add(FadeTrack, timeline.Duration, seconds, progress =>
        {
            // Up to 0.7 the black thickens, then it thins over the remaining 0.3; progress 0.35
            // and 0.85 both give half black. Ground and pages vanish at the turn, while the black
            // hides the change.
            bool isLifting = progress > BlackAt;
            black.Color = Color.Black.WithAlpha(Ease.SmoothStep(isLifting ? (1 - progress) / (1 - BlackAt) : progress / BlackAt));
            ground.Color = isLifting ? Color.Clear : Color.White;
            if (isLifting)
                pages.ForEach(page => page.Active = false);
        });
    }

    private static Image AddPicture(SceneObject parent, string name, Sprite? sprite, OpeningStoryRectLayout layout)
    {
        Image picture = parent.Picture(name, Zone.Whole);
        picture.Show(sprite);
        layout.Apply(picture.Rect);
        return picture;
    }

    /// <summary>
    /// Gives 0 up to the start and 1 from the end on; 0.35 of 0.7 seconds is 0.5. A zero duration
    /// jumps to 1 once seconds is above 0, because the float division gives infinity.
    /// </summary>
    private static float Share(float seconds, float duration) => seconds <= 0 ? 0 : MathF.Min(seconds / duration, 1);
}
