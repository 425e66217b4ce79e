/*
 * Names the tutorial's phases; their snake-case names are the save keys.
 */
namespace KelmoroScript.Tutorial;

public enum TutorialPhase
{
    OpeningBattle = 0,
    OpeningReward = 1,
    OpeningCombat = 2,
}
