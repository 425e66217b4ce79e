/*
 * Builds the HTTP calls to the game service. The public call methods differ in address, in
 * identity headers and in whether a failure reaches their callback. They all end in Send, directly
 * or through Post, which numbers the call, serializes the body and gives it to the RequestHandler
 * on the same object. The handler later calls back with the reply's text under responseData, or
 * with null after a failure.
 */
using System.Buffers.Text;
using System.Text;
using System.Text.Json;
using Payload = System.Collections.Generic.IReadOnlyDictionary<string, object?>;

namespace Game;

/// <summary>The one client of the game service: it sends numbered requests and hands back the reply's text, unread.</summary>
public class ApiSocket : Component
{
    private const string ServicePath = "/p/vask-vask-game-service";
    private const string EscapedInQuery = "@&;:<>=?\"'/\\!#%+$,{}|^[]`";

    /// <summary>
    /// Read-only properties have to be written: the body that SignIn sends is an anonymous type,
    /// whose properties have no setters, and would otherwise become an empty object.
    /// </summary>
    private static readonly JsonSerializerOptions indented =
        new(GameJson.Options) { WriteIndented = true, IgnoreReadOnlyProperties = false };
    private static readonly (string, string) jsonContent = ("Content-Type", "application/json");

    /// <summary>Real seconds after which a silent service counts as a failure.</summary>
    public float timeLimitSeconds = 20;

    private readonly List<Action<string>> subscribers = [];

    /// <param name="response">Nothing when the request has failed.</param>
    public delegate void GeneralCallBack(Dictionary<string, object?>? response);

    private static string basePath => ServiceSettings.Host + ServicePath;

    private static string aasPath => ServiceSettings.IdentificationUrl;

    public static bool IsAasPath(string path) => path.Contains("/api/v1/identification");

    public static UserInformation GetUserInfo() =>
        UserInformation.Find() is { } user ? user : throw new InvalidOperationException("Can not find user info object");

    /// <summary>
    /// Four characters carry three bytes, and a single one left over holds just 6 bits, less than a
    /// byte. A length such as 5 is therefore refused, while 6 or 7 is valid without padding.
    /// </summary>
    public static string Base64UrlDecode(string text) => text.Length % 4 == 1
        ? throw new FormatException("Illegal base64url string!")
        : Encoding.UTF8.GetString(Base64Url.DecodeFromChars(text));

    /// <summary>Only a success is answered.</summary>
    public virtual void ApiCallWithoutTokenPost(string path, Payload payload, GeneralCallBack callback) =>
        Post(AddressOf(path), payload.ToDictionary(entry => entry.Key, entry => $"{entry.Value}"), OnSuccess(callback));

    /// <inheritdoc cref="ApiCallWithoutTokenPost"/>
    public virtual void ApiCallWithoutTokenGet(string path, Payload payload, GeneralCallBack callback) =>
        Send(AddressOf(path, payload), null, OnSuccess(callback), id => [id]);

    /// <summary>A success is also told to the subscribers.</summary>
    public virtual void ApiCallWithTokenPost(string path, Payload payload, GeneralCallBack callback)
    {
        (string, string)[] identity = Identity();
        // An identification path is used only to choose the address: the configured one is taken
        // whole, and the path is not appended to it.
        Send(IsAasPath(path) ? aasPath : AddressOf(path), payload, Answer, id => [.. identity, id, jsonContent]);

        void Answer(Dictionary<string, object?>? response)
        {
            if (response is null)
                Log.Warning("报错了");
            Guard.Run(callback.Invoke, response);
            // A copy is walked because a subscriber may register or unregister during its call,
            // and changing the list would break its enumeration. They hear of the post after the
            // callback has run, and not at all after a failure.
            foreach (Action<string> subscriber in response is null ? [] : subscribers.ToArray())
                Guard.Run(subscriber, path);
        }
    }

    /// <summary>
    /// The callback is passed on unwrapped, so it must expect null after a failure. Subscribers are
    /// not told of this request.
    /// </summary>
    public virtual void ApiCallWithTokenGet(string path, Payload payload, GeneralCallBack callback)
    {
        (string, string)[] identity = Identity();
        Send(AddressOf(path, payload), null, callback, id => [.. identity, id]);
    }

    /// <inheritdoc cref="ApiCallWithoutTokenPost"/>
    public virtual void ApiCallWithTokenPostForLogin(string path, Payload payload, GeneralCallBack callback) =>
        Post(AddressOf(path), payload, OnSuccess(callback));

    /// <inheritdoc cref="ApiCallWithoutTokenPost"/>
    public virtual void ApiCallWithTokenPostForPhoneLogin(string path, Payload payload, string token, GeneralCallBack callback) =>
        Send(AddressOf(path), payload, OnSuccess(callback), id => [id, ("authorization", token), jsonContent]);

    /// <summary>
    /// Here too a failure reaches the callback, as null.
    /// </summary>
    public virtual void ApiCallObjectPost(string path, Payload payload, GeneralCallBack callback) =>
        Post(AddressOf(path), payload, callback);

    /// <inheritdoc cref="ApiCallWithoutTokenPost"/>
    public void SignIn(string username, string password, GeneralCallBack callback) =>
        Post(AddressOf("/login"), new { userName = username, passWord = password }, OnSuccess(callback));

    /// <summary>The subscriber hears the path of every successful post of the signed-in user.</summary>
    /// <returns>False when it was registered already.</returns>
    public bool RegisterPostMethod(Action<string> subscriber)
    {
        // Delegates are equal when their target and method are, so the same method of the same
        // object is refused the second time even if it arrives as a new delegate.
        if (subscribers.Contains(subscriber))
            return false;
        subscribers.Add(subscriber);
        return true;
    }

    public void Unregister(Action<string> subscriber) => subscribers.Remove(subscriber);

    protected override void OnCreated() => ServiceLocator.KeepAsTheOnlyOne(this, SceneAwakeManager.apiSocketServiceTag);

    [Template(SceneAwakeManager.apiSocketServiceTag)]
    private static void Build(SceneObject root)
    {
        root.Tag = SceneAwakeManager.apiSocketServiceTag;
        root.Add<ApiSocket>();
    }

    private static string AddressOf(string path) => basePath + path;

    /// <summary>
    /// An entry page with the value 2 ends the address in "?page=2". A null value becomes an empty
    /// text.
    /// </summary>
    private static string AddressOf(string path, Payload query) =>
        $"{AddressOf(path)}?{string.Join('&', query.Select(entry => $"{Escape(entry.Key)}={Escape($"{entry.Value}")}"))}";

    /// <summary>
    /// Works on UTF-8 bytes, so a character outside ASCII becomes several escapes: "é" gives
    /// "%c3%a9". A space becomes "+", and a real plus "%2b", which keeps the two apart.
    /// </summary>
    private static string Escape(string text) => string.Concat(Encoding.UTF8.GetBytes(text).Select(unit =>
        unit == ' ' ? "+" : unit is < 32 or > 126 || EscapedInQuery.Contains((char)unit) ? $"%{unit:x2}" : $"{(char)unit}"));

    /// <summary>
    /// Throws when there is no user object, before a request is numbered or sent. A missing token
    /// or id is sent as an empty text.
    /// </summary>
    private static (string, string)[] Identity() =>
        [("authorization", GetUserInfo().UserToken ?? ""), ("userId", GetUserInfo().UserId ?? "")];

    /// <summary>
    /// Stops a null response here after logging it, so callers that pass their callback through
    /// this hear nothing of a failure.
    /// </summary>
    private static GeneralCallBack OnSuccess(GeneralCallBack callback) => response =>
    {
        if (response is null)
            Log.Warning("报错了");
        else
            callback(response);
    };

    private void Post(string address, object body, GeneralCallBack callback) => Send(address, body, callback, id => [id, jsonContent]);

    /// <summary>
    /// The function receives the requestId header and returns the full list, which lets each caller
    /// place its own headers before or after it.
    /// </summary>
    private void Send(string address, object? body, GeneralCallBack callback, Func<(string, string), (string, string)[]> headersAroundId)
    {
        // One number serves as the requestId header and as the handler's key, where a number still
        // in use would drop the request.
        int id = RequestHandler.GetNextId();
        var call = new HttpCall(address, body is null ? null : JsonSerializer.SerializeToUtf8Bytes(body, indented))
        {
            Headers = headersAroundId(("requestId", $"{id}")),
            Seconds = timeLimitSeconds,
        };
        // The handler is added with the first request and reused afterwards. When it is destroyed
        // it cancels what is still open, without calling back.
        Object.GetOrAdd<RequestHandler>().AddRequest(id, call, callback);
    }
}
