/*
 * Asks timeApiUrl for the time and hands the outcome to ServerTimeManager: a usable time through
 * SyncServerTime, anything else through FallbackToLocalTime. ReadTime logs what went wrong and
 * reduces it to null, so the caller has a single failure case.
 */
using System.Text.Json;

namespace Game;

/// <summary>Fetches the server's time once. After any failure the <see cref="ServerTimeManager"/> follows the machine's clock.</summary>
public sealed class StartupTimeSyncer : Component
{
    private const float TimeLimitSeconds = 10;

    public string timeApiUrl = ServiceSettings.Host + "/api/getServerTime";

    public async Task SyncServerTime()
    {
        HttpReply reply = await Http.Send(new HttpCall(timeApiUrl) { Seconds = TimeLimitSeconds });
        // Looked up only after the wait, since the manager may have gone by then. Without one the
        // reply is dropped.
        if (ServerTimeManager.InstanceOrNull is not { } clock)
            return;
        if (ReadTime(reply) is { } serverTime)
        {
            clock.SyncServerTime(serverTime);
            Log.Info($"成功同步服务器时间：{serverTime}");
        }
        else
        {
            clock.FallbackToLocalTime();
        }
    }

    private static long? ReadTime(HttpReply reply)
    {
        if (!reply.IsSuccess)
        {
            Log.Warning($"请求失败，使用本地时间：{reply.Message}");
            return null;
        }
        try
        {
            // A time of 0 or below throws the same exception as malformed JSON, so the one catch
            // below logs both and returns null.
            return GameJson.Read<ServerTimeResponse>(reply.Body ?? "").serverTime is > 0 and var serverTime
                ? serverTime
                : throw new JsonException("The reply holds no time.");
        }
        catch (JsonException failure)
        {
            Log.Warning($"时间解析失败，使用本地时间：{failure.Message}");
            return null;
        }
    }

    private sealed record ServerTimeResponse(long serverTime);
}
