/*
 * Leads out of the login screen in one of two ways. The start button checks that play can begin,
 * lets PrepareAndGetTargetSceneName choose the scene and leaves through Leave. The password fields
 * only gather text for LoginManager.SignIn, whose callback loads the town itself.
 */
namespace Game;

/// <summary>The start button, which chooses the first scene of play, and the fields of the login with a password.</summary>
public sealed class UIManager : Component
{
    /// <summary>
    /// Without a claim, 2 kills still count as a new player and 3 as a returning one.
    /// </summary>
    private const int KillsOfTheLessons = 2;

    public LoginManager loginManager = null!;

    private string username = "";
    private string password = "";
    private bool isLeaving;

    /// <summary>Every run that has ended, also the one with the lessons, has left its claim.</summary>
    private static bool HasBeenInTown =>
        UserItemDataApi.Data.claimedSettlementRewardIds.Count > 0 || UnlockConditions.TotalKillCount > KillsOfTheLessons;

    /// <summary>
    /// Without a user the answer is no, so nobody unknown is sent into a run with default
    /// parameters.
    /// </summary>
    public static bool IsFirstTimePlayer()
    {
        if (UserInformation.Find() == null)
        {
            Log.Warning("[首次游戏检测] 无法找到UserInfo对象，默认为非首次游戏");
            return false;
        }
        RunSaveFile file = RunSaveFile.OfSignedInUser();
        Log.Info($"[首次游戏检测] 新路径: {file.FilePath}, 旧路径: {file.LegacyPath}, 文件存在: {file.Exists}");
        return !file.Exists && !HasBeenInTown;
    }

    /// <summary>
    /// More than a query: for a first-time player it also writes the start data into
    /// GamePlayInfo.Current, which must exist. A new player and an unfinished run both lead to
    /// GameLoadScene, anything else to MyRoomScene.
    /// </summary>
    public static string PrepareAndGetTargetSceneName()
    {
        if (!IsFirstTimePlayer())
            return GameLoadManager.HasUnfinishedRun ? nameof(SceneName.GameLoadScene) : nameof(SceneName.MyRoomScene);
        Log.Info("[首次游戏] 跳过MyRoom，直接进入地牢");
        SetDefaultGameParameters();
        return nameof(SceneName.GameLoadScene);
    }

    public static void SetDefaultGameParameters()
    {
        MarkContainerSO? bottle = MarkContainerSelectionService.GetContainerSO(MarkContainerSelectionService.StartingContainerOid);
        GamePlayInfo.Current.SetStartGameData(chaosLevel: 0, curseLevel: 0, spirits: [], buffTypes: [], consumables: [], bottle);
        Log.Info("[首次游戏] 已设置默认游戏参数");
    }

    public void EnterUsername(string text) => username = text;

    public void EnterPassword(string text) => password = text;

    public void OnLoginButtonClicked() => loginManager.SignIn(username, password);

    public void OnStartGameButtonClick()
    {
        // Where there is no AccountLoginManager the pattern does not match, and the login does not
        // hold up the start.
        if (AccountLoginManager.InstanceOrNull is { IsLoginCompleted: false })
            Log.Error("[UIManager] 登录流程尚未完成，无法开始游戏");
        else if (GamePlayInfo.CurrentOrNull is null)
            Log.Error("[UIManager] GamePlayInfo 未初始化，无法开始游戏");
        else if (!isLeaving)
            Leave().Forget();
    }

    private async Task Leave()
    {
        // Makes further presses do nothing during the transition; the finally frees the button
        // again, also after a failed load.
        isLeaving = true;
        try
        {
            string scene = PrepareAndGetTargetSceneName();
            AudioManager.PlayStartGameSfx();
            if (UITransitionManager.InstanceOrNull is { } transitions)
                await transitions.SwitchSceneAsync(UITransitionType.Shader_DiagonalWipe, scene);
            else if (App.Current.Scenes.Load(scene) is { } load)
                await load;
        }
        finally
        {
            isLeaving = false;
        }
    }
}
