namespace Game;

/// <summary>When a caption, and the effects that go with it, begin on their page.</summary>
public readonly record struct OpeningStorySlotTiming(int stripIndex, float startTime, float duration, bool hasText, bool hasEffect);

/// <summary>The schedule of a page: its strips slide in, then its slots follow each other.</summary>
public static class OpeningStoryPageTiming
{
    public const int SlotCount = 4;
    public const float PageEndSafetyMargin = 0.2f;

    private const float ShortestStep = 0.05f;

    public static float GetStripRevealEnd(OpeningStoryIntroConfig config) =>
        MathF.Max(config.transitionDuration, ShortestStep) * 2 + MathF.Max(config.stripStagger, 0);

    /// <summary>A slot with a caption lets the next begin while its effect still plays.</summary>
    public static List<OpeningStorySlotTiming> BuildSlotSchedule(OpeningStoryIntroConfig config, OpeningStoryPage page)
    {
        List<OpeningStorySlotTiming> schedule = [];
        float cursor = GetStripRevealEnd(config) + MathF.Max(config.textDelay, 0);
        for (int slot = 0; slot < SlotCount; slot++)
        {
            List<float> effects = [.. EffectsOf(page, slot).Select(effect => effect.GetShowcaseDuration())];
            float text = TextDuration(config, page, slot);
            bool hasText = text > 0;
            if (!hasText && effects.Count == 0)
                continue;
            float duration = effects.Append(text).Max();
            schedule.Add(new OpeningStorySlotTiming(slot, cursor, duration, hasText, effects.Count > 0));
            cursor += MathF.Max(hasText ? config.slotGap + text : MathF.Max(config.slotGap, 0) + duration, ShortestStep);
        }
        return schedule;
    }

    /// <summary>When the last caption is all there.</summary>
    public static float GetMainRevealDuration(OpeningStoryIntroConfig config, OpeningStoryPage page) => BuildSlotSchedule(config, page)
        .Where(slot => slot.hasText).Select(slot => slot.startTime + TextDuration(config, page, slot.stripIndex))
        .Append(GetStripRevealEnd(config)).Max();

    /// <summary>When the last effect has had its showcase too.</summary>
    public static float GetNaturalRevealDuration(OpeningStoryIntroConfig config, OpeningStoryPage page) =>
        BuildSlotSchedule(config, page).Select(slot => slot.startTime + slot.duration).Append(GetStripRevealEnd(config)).Max();

    public static float GetTimelinePageDuration(OpeningStoryIntroConfig config, OpeningStoryPage page) =>
        GetNaturalRevealDuration(config, page) + PageEndSafetyMargin;

    public static float GetTextFadeDuration(OpeningStoryIntroConfig config) => MathF.Max(config.textFadeDuration, ShortestStep);

    private static float TextDuration(OpeningStoryIntroConfig config, OpeningStoryPage page, int slot) =>
        page.GetTextPiece(slot) is { sprite: not null } text ? MathF.Max(text.revealLeadDelay, 0) + GetTextFadeDuration(config) : 0;

    private static IEnumerable<OpeningStoryImageEffect> EffectsOf(OpeningStoryPage page, int slot) =>
        from strip in Enumerable.Range(0, SlotCount)
        let effect = page.GetStripEffect(strip)
        where effect is { IsEnabled: true } && effect.GetTimingStripIndex(strip) == slot
        select effect;
}
