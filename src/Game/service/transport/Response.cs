using System.Text.Json;

namespace Components.Model;

/// <summary>The envelope of every reply of the game service.</summary>
public sealed class Response
{
    // TODO: the error code and the readers that show it to the player come with the service's other calls.
    public bool isSuccess;
    public string? errMsg;
    public JsonElement? data;
}
