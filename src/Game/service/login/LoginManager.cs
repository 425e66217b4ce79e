using System.Collections;
using System.Text.Json;

namespace Game;

/// <summary>Lets the health advice fade, signs in whoever was signed in before, and knows the logins at the game service.</summary>
public sealed class LoginManager : Component
{
    private const float AdviceSeconds = 1;
    private const float AdviceFadeSeconds = 2;

    public SceneObject loginSelectPanel = null!;
    public CanvasGroup healthGamePanel = null!;

    private ApiSocket api = null!;

    /// <summary>Brings the catalog's lists up to date. Nothing waits for it.</summary>
    public static async Task CheckCatalog()
    {
        if (Assets.CheckForUpdates() is { Count: > 0 } outdated)
            await Assets.Update(outdated);
    }

    public async Task checkAccount()
    {
        loginSelectPanel.Active = true;
        if (!PrivacyConsentManager.HasAcceptedCurrentVersion())
        {
            Log.Info("[Privacy] 未同意隐私政策，跳过账号服务自动初始化和账号查询。");
            return;
        }
        try
        {
            AccountManager.Instance.InitSDK();
            Account? account = await AccountManager.Instance.Service.GetCurrentAccount();
            if (account is null || AccountLoginManager.InstanceOrNull is not { } login)
                return;
            // Who comes back to the login has passed already.
            if (AccountManager.Instance.HasCheckedCompliance)
                await login.readyGame(login.BeginLoginSession());
            else
                await login.StartCheckCompliance(account);
        }
        catch (Exception failure)
        {
            Log.Warning($"本地无有效用户信息: {failure.Message}");
        }
    }

    /// <summary>The login with a password. It goes straight into the town; after a failure the scene stays as it is.</summary>
    public void SignIn(string userName, string password) => api.SignIn(userName, password, response =>
    {
        if (IsDestroyed || !HandleLoginDataResponse(response))
            return;
        GameInfoManager.Ensure().AfterUserLogin();
        App.Current.Scenes.Load(nameof(SceneName.MyRoomScene));
    });

    /// <summary>Shows an account's token to the game service. Yields nothing when the request fails.</summary>
    public Task<Dictionary<string, object?>?> PostAccessToken(string clientId, string accessToken)
    {
        var reply = new TaskCompletionSource<Dictionary<string, object?>?>();
        Dictionary<string, object?> payload = new() { ["clientId"] = clientId, ["accessToken"] = accessToken };
        api.ApiCallObjectPost($"/login/oauth/{AccountManager.Instance.Service.Channel}", payload, reply.SetResult);
        return reply.Task;
    }

    /// <returns>Whether the reply has signed somebody in.</returns>
    public static bool HandleLoginDataResponse(Dictionary<string, object?>? response)
    {
        if (response is null || ReadUser(response) is not { } signedIn)
            return false;
        UserInformation user = ApiSocket.GetUserInfo();
        user.UserToken = signedIn.accessToken;
        user.UserName = signedIn.userName;
        user.UserId = signedIn.userId;
        return true;
    }

    /// <summary>The panel lets taps through as soon as it begins to fade.</summary>
    public void StartFadeOut(CanvasGroup panel, float duration, float delay) => StartRoutine(FadeOut(panel, duration, delay));

    protected override void OnStart()
    {
        StartFadeOut(healthGamePanel, AdviceFadeSeconds, AdviceSeconds);
        CheckCatalog().Forget();
        StartRoutine(WaitForApiSocket());
    }

    private static UserInfoBO? ReadUser(Dictionary<string, object?> response)
    {
        if (response.GetValueOrDefault(ApiSocketKeyWords.responseData) is not string text)
            return Refuse("Failed to query from the server.");
        try
        {
            Response envelope = GameJson.ReadShared<Response>(text);
            return envelope is { isSuccess: true, data: { } data }
                ? GameJson.Read<UserInfoBO>(data)
                : Refuse(envelope.errMsg ?? "Can not find response data");
        }
        catch (JsonException failure)
        {
            return Refuse($"Failed to deserialize the data: {failure.Message}");
        }

        static UserInfoBO? Refuse(string reason)
        {
            Log.Error(reason);
            return null;
        }
    }

    private static IEnumerator FadeOut(CanvasGroup panel, float duration, float delay)
    {
        yield return Wait.UnscaledSeconds(delay);
        panel.BlocksPointer = false;
        yield return Glide.Unscaled(duration, share => panel.Alpha = 1 - share);
        panel.Object.Active = false;
    }

    private IEnumerator WaitForApiSocket()
    {
        while (ServiceLocator.GetService<ApiSocket>() == null)
            yield return null;
        api = ServiceLocator.GetService<ApiSocket>()!;
        checkAccount().Forget();
    }
}
