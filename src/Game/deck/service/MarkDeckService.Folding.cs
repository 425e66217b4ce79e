/*
 * Plays the closing show of a round on the scene objects of the marks. EndRoundAsync awaits
 * PlayTempModRestoreAsync first and then, unless the tutorial hides the hand,
 * PlayMarkFoldToBottleAsync with uids it gathered beforehand. The fold finds an object for each
 * uid, fades them together and sends them to the draw bottle, leftmost first. Nothing here changes
 * the deck or unregisters an object: EndRoundAsync does that after the show, so the marks must
 * still be registered while it runs.
 */
namespace KelmoroScript.DeckSystem;

// The show at the end of a round: changed marks flash back, then all of them fold into the bottle.
public sealed partial class MarkDeckService
{
    private const int RestoreHoldMs1x = 400;
    private const float RestoreModifierEpsilon = 0.001f;
    private const int FoldHoldMs1x = 180;
    private const int FoldTailHoldMs1x = 150;
    private const float FoldFlyDurationSeconds = 0.34f;
    private const float FoldWaveSpanSeconds = 0.5f;
    private const float FoldMinStaggerSeconds = 0.035f;
    private const float FoldMaxStaggerSeconds = 0.07f;

    /// <summary>
    /// The flashes start together and share one wait, so the hold does not grow with the number of
    /// marks, and without a flash there is none. At a time scale of 2 the 400 becomes 200.
    /// </summary>
    private Task PlayTempModRestoreAsync()
    {
        bool anyFlashed = false;
        foreach (MarkEntity mark in Hand)
        {
            if (GetMistNumber(mark.uid) is { } shown && IsChangedForTheRound(shown, mark)
                && shown.Object.Get<DungeonDropNumberShow>() is { } look)
            {
                look.PlayRestoreEffect();
                anyFlashed = true;
            }
        }
        // While the game is paused it waits as long as at normal speed.
        float speed = Time.Scale > 0 ? MathF.Max(Time.Scale, 0.01f) : 1;
        return anyFlashed ? Time.After(MathF.Round(RestoreHoldMs1x / speed)) : Task.CompletedTask;
    }

    /// <summary>
    /// Compares what the object shows with the deck's mark: a different type list counts, and so
    /// does a total modifier beyond 0.001 either way, which keeps float residue from flashing.
    /// Eternity marks are left out however much they differ.
    /// </summary>
    private bool IsChangedForTheRound(MistNumber shown, MarkEntity mark) => shown.numberEffect != NumberEffect.Eternity
        && (!shown.numberType.SequenceEqual(mark.numberType)
            || MathF.Abs(runtimeValues.GetTotalModifier(mark.uid)) > RestoreModifierEpsilon);

    private async Task PlayMarkFoldToBottleAsync(List<int> uids)
    {
        List<FoldEntry> folding = [];
        foreach (int uid in uids)
        {
            if (FindObjectToFold(uid) is { } mark)
                folding.Add(new FoldEntry(mark, IsMarkOverloaded(uid)));
        }
        if (folding.Count == 0)
            return;
        if (BattleViews.Screen is not { } screen || ObjectFlyAnimator.InstanceOrNull is not { } flights
            || screen.GetDrawBottleWorldPos().LengthSquared() < 1e-10f)
        {
            Note("归瓶动画不可用（缺 runningNewPanel / FlyAnimator / 抽牌瓶位置），跳过表现。");
            return;
        }

        // Input goes off only after the early returns above, so whatever happens from here on
        // passes through the finally that restores it.
        DraggableMarkCtrl.CancelActiveDrag();
        DraggableMarkCtrl.SetInteractionEnabled(false);
        try
        {
            await Task.WhenAll(folding.Select(FadeAsync));
            await FoldBeat(FoldHoldMs1x);
            // The fades and the hold take time in which the screen or the animator may have gone,
            // hence the second test.
            if (screen != null && flights != null)
                await FlyIntoBottleAsync([.. folding.Select(entry => entry.Mark).OrderBy(mark => mark.Position.X)], screen, flights);
            await FoldBeat(FoldTailHoldMs1x);
        }
        finally
        {
            DraggableMarkCtrl.SetInteractionEnabled(true);
        }
    }

    /// <summary>
    /// A mark without a live registered object is looked up in the weapon slot that holds it; null
    /// leaves it out of the show.
    /// </summary>
    private SceneObject? FindObjectToFold(int uid)
    {
        if (GetMarkObject(uid) is { } registered)
            return registered;
        return SlotHolding(uid) is { } slot ? slot.GetEquippedMarkObject() : null;
    }

    private Task FadeAsync(FoldEntry entry)
    {
        if (entry.Mark.Get<MistNumberBall>() is { } ball)
            ball.Enabled = false;
        return entry.Breaks
            ? MarkFoldFogEffect.PlayBreakAsync(this, entry.Mark)
            : MarkFoldFogEffect.PlayFogOutAsync(this, entry.Mark, MarkFoldFogEffect.FogOutDuration);
    }

    private static Task FlyIntoBottleAsync(List<SceneObject> marks, RunningPanelNewCtrl screen, ObjectFlyAnimator flights)
    {
        var flight = new ObjectFlyConfig
        {
            duration = FoldFlyDurationSeconds, pathType = FlyPathType.Bezier, bezierControlOffset = new Vector3(0.35f, 1.2f, 0),
            enableScale = true, endScale = new Vector2(0.25f), enableRotation = true, rotationSpeed = 180,
            enableFade = true, endAlpha = 0.5f, hideOnComplete = true,
        };

        // Spreads the starts over about half a second, within limits: 5 marks give 0.1, cut to
        // 0.07; 10 give 0.05; 20 give 0.025, raised to 0.035.
        float stagger = Math.Clamp(FoldWaveSpanSeconds / marks.Count, FoldMinStaggerSeconds, FoldMaxStaggerSeconds);
        UIFlashScaleFadeEffect? impact = screen.EnsureBottleImpactFx();
        return flights.CollectFlyAnimationAsync(marks, screen.GetDrawBottleWorldPos(), flight, stagger, index =>
        {
            if (impact != null)
                impact.Play(emphasized: index == marks.Count - 1);
            WeaponCalculator.PlayRisingClick(index);
        });
    }

    private static Task FoldBeat(int milliseconds) => Pace.After(milliseconds);

    private readonly record struct FoldEntry(SceneObject Mark, bool Breaks);
}
