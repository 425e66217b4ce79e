/*
 * Groups storylet ids by tutorial phase and names those that other code asks about singly.
 * TutorialManager passes each group to ForgetStorylets, so that a repeated phase tells its
 * storylets again. An id missing from its group would stay seen and be skipped on the second try.
 */
namespace KelmoroScript.Tutorial;

/// <summary>The storylets of each phase, which are told anew whenever the phase begins.</summary>
public static class LessonStorylets
{
    public const string FullBlock = "STL_0_19_OnTutorialInterceptFullBlock";
    public const string PartialBlock = "STL_0_20_OnTutorialInterceptPartialBlock";
    public const string MarkBottleIntro = "STL_0_3_OnTutorialOpeningBattleWeaponMarkReady";
    public const string MarkBottleAvailable = "STL_0_22_OnTutorialMarkBottleAvailable";
    public const string MarkBottleGrey = "STL_0_23_OnTutorialMarkBottleGrey";
    public const string AllInDrill = "STL_0_15_OnTutorialCombatAllInDrill";

    public static string[] OpeningBattle =>
    [
        "STL_0_1_OnTutorialOpeningBattleFullLock", "STL_0_21_OnTutorialOpeningBattleChainBreak",
        "STL_0_2_OnTutorialOpeningBattleAfterFirstAttack", "STL_0_4_OnTutorialOpeningBattleAfterMarkAttack",
        "STL_0_14_OnTutorialBattleInterceptDrill", FullBlock, PartialBlock, MarkBottleIntro, MarkBottleAvailable, MarkBottleGrey,
    ];

    public static string[] OpeningReward => ["STL_0_24_OnTutorialItemDropHint", "STL_0_6_OnTutorialOpeningBattleBlessingChestReady"];

    /// <summary>
    /// The bottle's ids are left to OpeningBattle, so preparing the second battle does not make a
    /// bottle lesson already seen due again.
    /// </summary>
    public static string[] OpeningCombat =>
    [
        "STL_0_10_OnTutorialOpeningCombatEnergyIntro", AllInDrill, "STL_0_16_OnTutorialCombatHoldDrill",
        "STL_0_18_OnTutorialCombatEnergyCostHint",
    ];
}
