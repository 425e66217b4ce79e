/*
 * Steps of the reward phase; LocksAt holds only Energy in both.
 */
namespace KelmoroScript.Tutorial;

public enum OpeningRewardRuntimeStep
{
    Step21_WaitingFirstDropClick = 0,
    Step22_BuffUnlockedWaitingInventory = 1,
}
