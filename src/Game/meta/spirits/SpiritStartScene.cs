/*
 * Plays the start of a run step by step: it selects the stove, starts the dungeon from the room,
 * abandons two choices in turn, and waits for the blessing and then the opening timeline. At the
 * end it changes the selection during the run to show that the running spirit stays the same.
 */
namespace Game;

/// <summary>From the hatch into a run with a spirit that brings choices: they come one by one, and the first chest after them.</summary>
public sealed class SpiritStartScene : TownScene
{
    private const long Stove = 610000;
    private const long Cat = 610002;

    private static bool IsChoiceWaiting => RunningChooseBuffPanelUICtrl.Instance is { IsWaitingForPlayer: true };

    protected override void Build()
    {
        EnterTown(TownProgress.Everything);
        Step("take the stove along", () => SpiritManager.Instance.SelectSingleSpirit(Stove));
        OpenPanel(PlayerRoomUIPanels.mirrorUIPanel);
        Step("jump", () => Panel<HuntedPanelCtrl>().StartDungeon());
        Until("the run stands", () => GameManager.InstanceOrNull != null);
        for (int choice = 1; choice <= 2; choice++)
        {
            Until("a choice waits", () => IsChoiceWaiting, seconds: 30);
            Pause(4);
            Picture($"choice {choice}");
            // No blessing may be owned while a choice is open, since the gift has to wait for
            // both.
            Check("its own blessing waits", () => !GamePlayInfo.Current.OwnedBuffs.Any());
            Step("leave it", () => Tap(RunningChooseBuffPanelUICtrl.AbandonName));
            // Otherwise the next turn could take this same choice for the second one.
            Until("it has gone", () => !IsChoiceWaiting);
        }
        Until("its blessing comes", () => GamePlayInfo.Current.OwnedBuffs.Any());
        Pause(0.7f);
        Picture("the gift");
        Until("the land is announced only now", () => BattleEffectController.Instance.openingTimeline!.director.IsPlaying);
        Pause(2);
        Picture("the land");
        Pause(5);
        Picture("the chest");

        // Now the selected spirit and the run's spirit differ, so the icon check below can tell
        // which one is shown.
        Step("another is chosen in town", () => SpiritManager.Instance.SelectSingleSpirit(Cat));
        Step("the spirit shows itself", SpiritEffectScript.BeginSpiritPrayerRevealAsync);
        Check("it is still the stove", () =>
            App.Current.Scenes.Find<SpiritPlate>()!.spiritIconImage.Sprite == Sprites.Get(SpiritCollecService.Find(Stove)!.iconPath));
    }
}
