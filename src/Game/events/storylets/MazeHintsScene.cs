/*
 * Plays through fights and expects a given storylet at each occasion: a refreshed mark, an
 * armoured enemy, a guardian, a blessing offer, a defeat. Build lays out the script in order, and
 * each Start opens a new fight for the storylets after it. Steps cause an occasion, Hear names the
 * storylet that belongs to it, and Until waits for the game to catch up. The order matters, since
 * later steps use the hand, panel or enemy that earlier ones left.
 */
using System.Globalization;
using static Game.BattleArena;

namespace Narrative;

/// <summary>What the voice says at first occasions after the lessons, and of a guardian.</summary>
public sealed class MazeHintsScene : ListeningScene
{
    /// <summary>
    /// Set by the step that beats the guardian and read by the wait for the rewards, which thereby
    /// knows when the win has run to its end.
    /// </summary>
    private Task winning = Task.CompletedTask;

    protected override void Build()
    {
        // The marks are all made blue, so whichever lies first in the hand has a known colour when
        // it is dragged onto the weapon slot below.
        Start(new BattlePlan
        {
            EnemyOid = 810002,
            Marks = [.. Marks(1, 2, 3, 4, 5).Select(InBlue)],
            Recipes =
            [
                int.Parse(MarkDeckService.RefreshRecipe, CultureInfo.InvariantCulture),
                int.Parse(MarkDeckService.OverloadRecipe, CultureInfo.InvariantCulture),
            ],
        });
        Hear("STL_MARK_1_OnMarkRefreshHint");
        // Must stand before the next Hear: once the hint has been told, the key may exist and the
        // check would prove nothing.
        Check("the armour's hint does not count before it is told", () => !CommonMapDataApi.HasKey(MarkDeckService.ArmorBreakShown));
        Hear("STL_ARMOR_1_OnFirstArmoredEnemy");
        Pause(1);
        Step("play a mark of the armour's colour", () => Drag(Hand[0], WeaponManager.Instance.GetSlotUIController(1)!));
        Hear("STL_ARMOR_2_OnArmorOverloadDemo");
        Step("try to use a fate orb", () =>
        {
            // The orb is looked up only when the step runs, and it has to be on screen by then.
            // The first tap is on the orb, the second on its slot's use button.
            SceneObject orb = GuideTarget.ObjectOf("DungeonInventoryPanel.FateOrb")!;
            Tap(orb);
            Tap(orb.Get<DungeonInventorySlot>()!.useButton);
        });
        Hear("STL_ORB_1_OnFateOrbBlockedTip");
        Step("win the room", () => WinAsync().Forget());
        Hear("STL_ROOM_2_OnCrossroads");
        Step("go on", () => RewardManager.Instance.ProceedWithoutDropsAsync(GameInfoManager.Instance.getCurrentRoomInfo()).Forget());
        Hear("STL_ROOM_1_OnFirstRoomSelect");

        Start(new BattlePlan { Room = 7, EnemyOid = 830001 });
        Hear("STL_BOSS_830001");
        // The task is kept, not forgotten, because the storylet is heard while the win is still
        // under way. The wait below asks for successful completion, so a win that throws does not
        // pass.
        Step("beat it", () => { winning = WinAsync(); });
        Hear("STL_WIN_0");
        Until("its rewards lie there", () => winning.IsCompletedSuccessfully);

        Start(new BattlePlan { Room = 8, EnemyOid = 810025 });
        Hear("STL_ZONE_1");
        Hear("STL_MISS_1");
        OfferKeywords();
        Hear("STL_BUFF_1_OnChooseBuffPanel");
        Step("give up", () => Tap(RunningChooseBuffPanelUICtrl.AbandonName));
        // The second offer needs the first panel gone; otherwise it would open while the old cards
        // still stand.
        Until("the cards are gone", () => RunningChooseBuffPanelUICtrl.Instance == null);
        OfferKeywords();
        Hear("STL_BUFF_4_OnChooseBuffPanel");

        Start(new BattlePlan { Room = 15, EnemyOid = 810031, AttackPower = 1e6f });
        Hear("STL_ZONE_2");
        Until("the mask waits", () => Battle.IsWaitingForPlayer);
        Step("win a token from it", () => EndTurnAsync().Forget());
        Hear("STL_FEUD_1");

        Start(new BattlePlan { Room = 9, EnemyOid = 810026 });
        // The flag is readable at once even if its write is still queued, as the blackboard looks
        // into its queue first.
        Step("the lessons lie behind, without their turn of rest", () => NarrativeDataBlackboard.Instance.MarkSeen("STL_ZONE_0"));
        Hear("STL_REST_1");
        Until("the fight waits", () => Battle.IsWaitingForPlayer);
        // A loss far beyond the hit points brings on the defeat that the last storylet needs.
        Step("fall", () => Player.ModifyHealthPoints(-1000).Forget());
        Hear("STL_DEATH_GROWTH_2");
    }

    /// <summary>
    /// The offer is narrowed to three blessings before the panel opens. It is a step of its own
    /// because the scene needs it twice.
    /// </summary>
    private void OfferKeywords() => Step("offer blessings with keywords", () =>
    {
        OfferOnly(530037, 530050, 530054);
        GameManager.Instance.OpenBuffSelectItem(BuffType.FIRE, BuffLogicType.GraceBuff);
    });

    /// <summary>
    /// Changes the mark it is given and returns the same object, so that it fits into Select.
    /// </summary>
    private static MarkEntity InBlue(MarkEntity mark)
    {
        mark.colorType = ColorType.Blue;
        return mark;
    }

    /// <summary>
    /// Works on a copy of the plan with HearsStories switched on, so no fight in the script can
    /// forget it.
    /// </summary>
    private void Start(BattlePlan plan) => Step($"start a fight in room {plan.Room}", () =>
        StartAsync(plan with { HearsStories = true }).Forget());
}
