using System.Text.Json;
using System.Text.Json.Serialization;

namespace Components.Model;

/// <summary>The envelope of every reply of the game service, and the two ways to open it. Neither way ever fails into its caller.</summary>
public sealed class Response
{
    /// <summary>Errors with a code from here to <see cref="UserErrorCodeShowMax"/> are written for the player.</summary>
    public const int UserErrorCodeShowMin = 1000000;
    public const int UserErrorCodeShowMax = 1999999;

    public string? errMsg;
    public JsonElement? data;

    [JsonInclude, JsonPropertyName("isSuccess")] private bool? Flag { get; set; }

    /// <summary>A text or a number.</summary>
    [JsonInclude, JsonPropertyName("errCode")] private JsonElement? Code { get; set; }

    [JsonIgnore] public bool isSuccess => Flag == true;

    [JsonIgnore] public string? errCode => Code?.ToString();

    /// <summary>Reads a reply's text ahead, since a long one takes many frames. Whoever opens it then finds its envelope ready.</summary>
    public static Task PrepareAsync(string text) => Background.Run(() =>
    {
        try
        {
            return GameJson.ReadShared<Response>(text);
        }
        catch (JsonException)
        {
            // Whoever opens it finds the fault again, and knows what to do about it.
            return null;
        }
    });

    /// <summary>The data of a success. An error is shown to the player if it is meant for them, and logged otherwise.</summary>
    public static T? HandleDictionaryResponse<T>(ServiceReply? response) => TryHandle(response, out T? result) ? result : default;

    /// <summary>As <see cref="HandleDictionaryResponse"/>, for a caller that must tell a success without data from a failure.</summary>
    public static bool TryHandle<T>(ServiceReply? response, out T? result)
    {
        result = default;
        if (TextOf(response) is not { } text)
        {
            Log.Error("Failed to query responseData from the server.");
            return false;
        }
        try
        {
            Response envelope = GameJson.ReadShared<Response>(text);
            result = envelope.DataTo<T>();
            return envelope.isSuccess;
        }
        catch (Exception failure) when (IsUnreadable(failure))
        {
            Log.Error($"反序列化失败: {failure.Message}");
            return false;
        }
    }

    /// <summary>What <paramref name="read"/> makes of a success. Anything else is logged, never shown, and gives the default.</summary>
    /// <param name="subject">What was asked for, in the words of the log.</param>
    public static T? Unwrap<T>(ServiceReply? response, Func<Response, T> read, string subject = "")
    {
        if (TextOf(response) is not { } text)
        {
            Log.Error($"Failed to query {subject}from the server.");
            return default;
        }
        try
        {
            Response envelope = GameJson.ReadShared<Response>(text);
            if (envelope.isSuccess)
                return read(envelope);
            Log.Error(envelope.errMsg ?? "");
        }
        catch (Exception failure) when (IsUnreadable(failure))
        {
            Log.Error($"Failed to deserialize the {subject}data: {failure.Message}");
        }
        return default;
    }

    /// <summary>Whether the service has carried the request out; why it has not stands in the log.</summary>
    public static bool Succeeded(ServiceReply? response) => Unwrap(response, _ => true);

    /// <summary>Throws when the data is no such value.</summary>
    public T? DataTo<T>()
    {
        if (isSuccess)
            return data is { ValueKind: not JsonValueKind.Null } sent ? GameJson.Read<T>(sent) : default;
        if (int.TryParse(errCode, out int code) && code is >= UserErrorCodeShowMin and <= UserErrorCodeShowMax)
            UiPresentTool.showError(errMsg, errCode);
        else
            Log.Error($"发生错误 错误码:{errCode} 错误信息:{errMsg} ");
        return default;
    }

    private static string? TextOf(ServiceReply? response) => response?.GetValueOrDefault(ApiSocketKeyWords.responseData) as string;

    // A member of the wrong kind fails in the cast that reads it.
    private static bool IsUnreadable(Exception failure) =>
        failure is JsonException or InvalidOperationException or FormatException or ArgumentException or OverflowException;
}
