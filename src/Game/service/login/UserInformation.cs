namespace Game;

/// <summary>The signed-in user, on the object that is tagged "UserInfo".</summary>
public sealed class UserInformation : Component
{
    // TODO: the rest comes with the sign-in.
    public string? UserId { get; set; }
}
