/*
 * Plays the gifts of SpiritGifts one after another in a fight, with a picture of each. Give starts
 * a gift, pictures it under way and waits until it has ended, so that two gifts do not overlap.
 */
namespace Game;

/// <summary>A spirit slides into a fight and gives crystals, an item, a grace and a prayer.</summary>
public sealed class SpiritGiftsScene : RunningScene
{
    private const int Cabinet = 610022;

    protected override void Build()
    {
        StartFight(new BattlePlan());
        Step("take a spirit along", () => GamePlayInfo.Current.RestoreSpirits([new SpiritSO { oId = Cabinet }]));
        Pause(5.5f);
        Give("crystals", () => SpiritGifts.Crystals(25));
        Check("they are counted", () => GamePlayInfo.Current.CrystalCount == 25);
        Give("an item", () => SpiritGifts.RandomItem([ItemRarityEnum.Common]));
        Give("a grace", () => SpiritGifts.Grace(BuffType.FIRE, RogueBuffRarity.Common));
        Give("a prayer", SpiritGifts.Prayer, tap: PrayerRevealPanel.ContinueName);
    }

    private void Give(string what, Func<Task> gift, string? tap = null)
    {
        // The step and the wait below share this variable, so the wait sees the task that the step
        // has started.
        Task giving = Task.CompletedTask;
        // The task is kept and not awaited, which leaves the gift running while the picture is
        // taken.
        Step($"give {what}", () => { giving = gift(); });
        Pause(0.8f);
        Picture(what);
        Pause(0.6f);
        if (tap is not null)
            Step("go on", () => Tap(tap));
        // A gift that fails or is cancelled does not satisfy this condition.
        Until("the spirit has left", () => giving.IsCompletedSuccessfully);
    }
}
