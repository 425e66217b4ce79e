/*
 * Changes and shows the two levels that StartDungeon hands to the run. The four plus and minus
 * methods go through SetLevels, which clamps both values and repaints with InitLevel.
 */
namespace Game;

// The levels of chaos and curse. The hatch offers none above 0, and so shows no badge for them.
public sealed partial class HuntedPanelCtrl
{
    private const int ChaosLevelsPerEffect = 3;
    private const int HighestChaosLevelWithEffect = 9;

    public void ChaosLevelMinus() => SetLevels(currentChaosLevel - 1, currentCurseLevel);

    public void ChaosLevelPlus() => SetLevels(currentChaosLevel + 1, currentCurseLevel);

    public void CurseLevelMinus() => SetLevels(currentChaosLevel, currentCurseLevel - 1);

    public void CurseLevelPlus() => SetLevels(currentChaosLevel, currentCurseLevel + 1);

    public void InitLevel()
    {
        if (chaosLevelImage != null)
            chaosLevelImage.Show(GlobalUIManager.Instance.GetUIImage($"{DungeonEntranceUIImages.chaoslv}{currentChaosLevel}"));
        if (curseLevelImage != null)
            curseLevelImage.Show(GlobalUIManager.Instance.GetUIImage($"{DungeonEntranceUIImages.curselv}{currentCurseLevel}"));
        // Levels 1 to 3 light backdrop 0, 4 to 6 backdrop 1 and 7 to 9 backdrop 2. The range test
        // is needed for 0, since (0 - 1) / 3 is rounded to 0 and would light the first one.
        int effect = currentChaosLevel is >= 1 and <= HighestChaosLevelWithEffect ? (currentChaosLevel - 1) / ChaosLevelsPerEffect : -1;
        foreach ((int index, SceneObject backdrop) in bgEffects.Index())
            backdrop.Active = index == effect;
    }

    private void SetLevels(int chaos, int curse)
    {
        // With a threshold of 0, the plus methods leave the level at 0.
        currentChaosLevel = Math.Clamp(chaos, 0, chaosLevelThreshold);
        currentCurseLevel = Math.Clamp(curse, 0, curseLevelThreshold);
        InitLevel();
    }
}
