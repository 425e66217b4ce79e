namespace Game;

public static class ApiSocketKeyWords
{
    /// <summary>The one entry of a reply: its whole body as text.</summary>
    public const string responseData = "responseData";
}
