using System.Collections;

namespace Game;

/// <summary>Who is signed in. It lives as long as the game; token, id and name are absent while nobody is.</summary>
public sealed class UserInformation : Component
{
    /// <summary>Seconds between two questions for the remaining play time.</summary>
    public float checkInterval = 10;

    private Routine? checkCoroutine;

    public enum LoginPlatform { Store }

    public enum UserTypeEnum { USER_TYPE_UNKNOWN, USER_TYPE_CHILD, USER_TYPE_TEEN, USER_TYPE_YOUNG, USER_TYPE_ADULT, USER_TYPE_UNREALNAME }

    public UserTypeEnum UserType { get; set; }

    public string? UserName { get; set; }

    public string? UserToken { get; set; }

    public string? UserId { get; set; }

    public LoginPlatform loginPlatform { get; set; }

    public static UserInformation? Find() => ServiceLocator.GetService<UserInformation>();

    public void Reset()
    {
        UserName = UserToken = UserId = null;
        loginPlatform = LoginPlatform.Store;
        checkCoroutine?.Stop();
    }

    /// <summary>Whoever is no adult is signed out when the account service says that their time is up.</summary>
    public void StartCheckRemainingTime()
    {
        checkCoroutine?.Stop();
        if (UserType != UserTypeEnum.USER_TYPE_ADULT)
            checkCoroutine = StartRoutine(CheckRemainingTime());
    }

    /// <summary>Ends the session from within the game and returns to the login scene.</summary>
    public void Logout()
    {
        AccountManager.Instance.IsTimeExceed = false;
        LogoutManager.Logout();
    }

    protected override void OnCreated() => ServiceLocator.KeepAsTheOnlyOne(this, SceneAwakeManager.userInfoTag);

    [Template(SceneAwakeManager.userInfoTag)]
    private static void Build(SceneObject root)
    {
        root.Tag = SceneAwakeManager.userInfoTag;
        root.Add<UserInformation>();
    }

    private IEnumerator CheckRemainingTime()
    {
        Task<int> remaining;
        do
        {
            yield return Wait.Seconds(checkInterval);
            yield return remaining = AccountManager.Instance.Service.GetRemainingTime();
        }
        while (remaining is { IsCompletedSuccessfully: true, Result: > 0 });
        if (remaining.IsCompletedSuccessfully)
            Logout();
    }
}
