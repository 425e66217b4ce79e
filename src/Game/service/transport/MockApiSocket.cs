/*
 * Replaces ApiSocket with canned replies, delivered inside the caller's own call rather than
 * later. On creation it registers itself as the ApiSocket service. Paths it does not know are met
 * differently: the GETs and the post without a token stay silent, the post with a token gives an
 * empty reply, and ApiCallObjectPost sends a real request through the base class, as do the login
 * methods, which are not overridden.
 */
using System.Collections;
using System.Text.Json;
using Payload = System.Collections.Generic.IReadOnlyDictionary<string, object?>;
using Reply = System.Collections.Generic.Dictionary<string, object?>;

namespace Game;

/// <summary>Takes the client's place and answers a few paths at once, without a network: for work on its screens.</summary>
public sealed class MockApiSocket : ApiSocket
{
    private const string ReportPath = "/ma/track/reportBatch";

    /// <summary>
    /// The cast gives null when the registered service is a plain ApiSocket; a new mock is then
    /// created, and its OnCreated takes that one's place.
    /// </summary>
    public static MockApiSocket Instance =>
        ServiceLocator.GetService<ApiSocket>() as MockApiSocket is { } known
            ? known
            : new SceneObject(nameof(MockApiSocket)).Add<MockApiSocket>();

    public override void ApiCallWithoutTokenPost(string path, Payload payload, GeneralCallBack callback) =>
        ApiCallWithoutTokenGet(path, payload, callback);

    public override void ApiCallWithoutTokenGet(string path, Payload payload, GeneralCallBack callback)
    {
        if (path == "/inventory/queryInventoryByCondition")
            callback(Inventory());
    }

    public override void ApiCallWithTokenGet(string path, Payload payload, GeneralCallBack callback)
    {
        Reply? reply = path switch
        {
            "/inventory/queryRoomInventoryByCondition" => Inventory(),
            "/dungeon/queryDungeonList" => Dungeons(),
            "/email/queryEmail" => Mails(),
            _ => null,
        };
        // An unlisted path leaves the callback uncalled, so a screen that waits for it keeps
        // waiting.
        if (reply is not null)
            callback(reply);
    }

    /// <summary>
    /// The empty reply is not null, so the callback does not take it for a failed request, but
    /// Response finds no responseData in it. Subscribers are not told, unlike in the base class.
    /// </summary>
    public override void ApiCallWithTokenPost(string path, Payload payload, GeneralCallBack callback) =>
        callback(path == ReportPath ? Receipt(payload) : []);

    public override void ApiCallObjectPost(string path, Payload payload, GeneralCallBack callback)
    {
        if (path == ReportPath)
            callback(Receipt(payload));
        else
            base.ApiCallObjectPost(path, payload, callback);
    }

    protected override void OnCreated()
    {
        // The base method is not called, since it would put this object through KeepAsTheOnlyOne
        // instead of replacing the registered socket.
        ServiceLocator.RegisterServiceReplace<ApiSocket>(this);
        Object.KeepAcrossScenes();
    }

    /// <summary>
    /// The members stand directly in the dictionary, whereas Body puts a whole envelope as text
    /// under responseData.
    /// </summary>
    private static Reply Inventory() => new()
    {
        ["isSuccess"] = true,
        ["items"] = new[] { new Reply { ["name"] = "empty", ["isValid"] = true, ["oid"] = 1, ["num"] = 5, ["isEquipped"] = false } },
    };

    private static Reply Dungeons()
    {
        object[] list =
        [
            new { dungeonId = 1, dungeonName = "cave", type = 1, oid = 0, isUnlocked = true, currentChaosLevel = 2, currentCurseLevel = 2 },
        ];
        // The list is serialized on its own first, so data is a text that holds JSON and its
        // reader has to parse it a second time.
        return Body(new { isSuccess = true, errMsg = "", errCode = 200, data = JsonSerializer.Serialize(list) });
    }

    private static Reply Mails()
    {
        object[] attachments = [new { name = "empty", oid = 1, num = 5 }];
        var mail = new
        {
            id = 1,
            title = "系统奖励",
            summary = "您已升级,请......",
            senderImagePath = "图片存放路径",
            isCollected = false,
            isRead = false,
            attachments,
        };
        return new Reply { ["emailList"] = JsonSerializer.Serialize(new[] { mail }) };
    }

    private static Reply Receipt(Payload payload)
    {
        long requestId = new DateTimeOffset(Time.UtcNow).ToUnixTimeMilliseconds();
        // A collection of 3 events gives 3; a missing entry, or one that is no collection, gives
        // 0. No event is reported as rejected.
        int acceptedCount = (payload.GetValueOrDefault("events") as ICollection)?.Count ?? 0;
        var data = new { requestId, acceptedCount, rejectedCount = 0, rejectedIndexes = Array.Empty<int>() };
        return Body(new { errCode = "0", errMsg = "Success", isSuccess = true, data });
    }

    private static Reply Body(object envelope) => new() { [ApiSocketKeyWords.responseData] = JsonSerializer.Serialize(envelope) };
}
