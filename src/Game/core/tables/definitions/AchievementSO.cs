/*
 * Carries an achievement's name, state and progress flags as plain data.
 */
namespace Game;

public class AchievementSO : BaseSO
{
    public string achieveName = "";
    public string achieveState = "";
    public bool isReceived;
    public bool isCompleted;
}
