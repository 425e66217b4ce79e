/*
 * Checks, over a fake network, what the game sends to its service and what it makes of the
 * replies. Start builds a game whose network is the Server handler below, stores the test host and
 * opens the login scene. A test then makes calls, waits in AwaitReplies until nothing is under
 * way, and compares the lines the handler wrote down or the state the game is left in. The
 * handler's Status and Reply may be changed between calls to provoke failures.
 */
using System.Net;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Game.Tests.Service;

public sealed class TransportTests
{
    private const string Base = "http://service.test/p/vask-vask-game-service";

    /// <summary>
    /// The text needs escaping three ways in a query (space, slash, non-ASCII), while the number
    /// shows which calls turn values into strings: "/b" sends "3", "/c" sends 3.
    /// </summary>
    private static readonly Dictionary<string, object?> payload = new() { ["gameId"] = "a b/瓶", ["count"] = 3 };

    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so the recorded requests start
    /// empty each time.
    /// </summary>
    private readonly Server server = new();

    private static ApiSocket Api => ServiceLocator.GetService<ApiSocket>()!;

    [Fact]
    public void Each_kind_of_call_has_its_form_on_the_wire()
    {
        using TestGame game = Start();
        (ApiSocket.GetUserInfo().UserToken, ApiSocket.GetUserInfo().UserId) = ("T", "U");

        // The calls run one at a time, each waited for, because the expected request ids 1 to 7
        // follow this order.
        Action[] calls =
        [
            () => Api.ApiCallWithoutTokenGet("/a", payload, _ => { }),
            () => Api.ApiCallWithoutTokenPost("/b", payload, _ => { }),
            () => Api.ApiCallWithTokenPost("/c", payload, _ => { }),
            () => Api.ApiCallWithTokenGet("/d", new Dictionary<string, object?>(), _ => { }),
            () => Api.SignIn("name", "word", _ => { }),
            () => Api.ApiCallWithTokenPostForLogin("/e", payload, _ => { }),
            () => Api.ApiCallWithTokenPostForPhoneLogin("/f", payload, "P", _ => { }),
        ];
        foreach (Action call in calls)
        {
            call();
            AwaitReplies(game);
        }

        // A GET writes its payload as a form query, and an empty payload still leaves the question
        // mark. The phone login carries the "P" it was given, not the stored token "T", and no
        // user id.
        Assert.Equal(
        [
            $"GET {Base}/a?gameId=a+b%2f%e7%93%b6&count=3 requestId=1",
            $$"""POST {{Base}}/b requestId=2{"gameId": "a b/瓶","count": "3"}""",
            $$"""POST {{Base}}/c authorization=T userId=U requestId=3{"gameId": "a b/瓶","count": 3}""",
            $"GET {Base}/d? authorization=T userId=U requestId=4",
            $$"""POST {{Base}}/login requestId=5{"userName": "name","passWord": "word"}""",
            $$"""POST {{Base}}/e requestId=6{"gameId": "a b/瓶","count": 3}""",
            $$"""POST {{Base}}/f requestId=7 authorization=P{"gameId": "a b/瓶","count": 3}""",
        ], server.Requests);
    }

    [Fact]
    public void Subscribers_hear_once_of_successful_posts_whatever_the_callback_does()
    {
        using TestGame game = Start();
        game.ExpectsErrors = true;
        List<string> heard = [];
        // Each use of heard.Add makes a new delegate, but two delegates with the same target and
        // method are equal, so the second registration is recognised and refused.
        Assert.Equal([true, false], [Api.RegisterPostMethod(heard.Add), Api.RegisterPostMethod(heard.Add)]);

        // The callback throws, yet "/good" must still reach the subscriber.
        Api.ApiCallWithTokenPost("/good", payload, _ => throw new InvalidOperationException());
        AwaitReplies(game);
        // This status stays in force for the login below as well.
        server.Status = HttpStatusCode.BadRequest;
        Api.ApiCallWithTokenPost("/bad", payload, reply => heard.Add($"{reply is null}"));
        Task<Dictionary<string, object?>?> login = game.App.Scenes.Find<LoginManager>()!.PostAccessToken("id", "token");
        game.Await(login);
        AwaitReplies(game);

        // "/good" comes from the subscriber, once despite two registrations. "True" comes from the
        // callback of "/bad", which received null. Had subscribers heard of the failed post,
        // "/bad" would stand here too.
        Assert.Equal(["/good", "True"], heard);
    }

    /// <summary>
    /// A null error marks the row that must succeed. The other two fail differently: a well-formed
    /// refusal whose message is passed on, and a reply that is not JSON.
    /// </summary>
    [Theory]
    [InlineData("""{"isSuccess":true,"data":{"accessToken":"T","userName":"N","userId":"../U"}}""", null)]
    [InlineData("""{"isSuccess":false,"errMsg":"密码错误"}""", "密码错误")]
    [InlineData("<html>", "Failed to deserialize the data: ")]
    public void A_login_with_a_password_makes_the_run_model_or_says_why_not(string reply, string? error)
    {
        using TestGame game = Start();
        server.Reply = reply;
        game.ExpectsErrors = error is not null;

        game.App.Scenes.Find<LoginManager>()!.SignIn("name", "word");
        AwaitReplies(game);

        Assert.Equal(error is null, GamePlayInfo.CurrentOrNull is not null);
        Assert.Equal(error is null ? "T" : null, ApiSocket.GetUserInfo().UserToken);
        // Only the beginning is compared, since the message for unreadable data goes on after the
        // quoted part.
        Assert.StartsWith(error ?? "", game.Errors.FirstOrDefault(""));
    }

    /// <summary>
    /// The pieces have 4, 6 and 7 characters and so lack 0, 2 and 1 padding signs. The second
    /// contains "_" and the third "-", which base64url uses in place of "/" and "+".
    /// </summary>
    [Theory]
    [InlineData("55O2", "瓶")]
    [InlineData("Pz8_Pg", "???>")]
    [InlineData("Pj4-Pj4", ">>>>>")]
    public void A_piece_of_a_token_is_read_without_its_padding(string piece, string text)
    {
        Assert.Equal(text, ApiSocket.Base64UrlDecode(piece));
        // One character carries only 6 bits, too few for a byte, so no padding can complete it.
        Assert.Throws<FormatException>(() => ApiSocket.Base64UrlDecode(piece[..1]));
    }

    /// <summary>
    /// The token "local" counts as no real login: its event is still sent, but without the
    /// authorization header.
    /// </summary>
    [Theory]
    [InlineData("T", true)]
    [InlineData("local", false)]
    public void An_event_is_reported_only_with_consent_and_signed_only_by_a_real_login(string token, bool isSigned)
    {
        using TestGame game = Start();
        ApiSocket.GetUserInfo().UserToken = token;
        ApiSocket.GetUserInfo().UserId = "U";
        PrivacyConsentManager.AcceptCurrentVersion();

        game.Await(TrackApi.Instance.ReportEvent("Door Opened", new() { ["room"] = 3 }, eventTime: 7, sessionId: "S", channel: "C"));
        // Consent is withdrawn between the two events, so "unwanted" must never reach the server.
        PrivacyConsentManager.ClearForTest();
        game.Await(TrackApi.Instance.ReportEvent("unwanted"));

        // The space closing the prefix makes the whole address match. Single fails if the event is
        // missing or if the second one was sent as well.
        string request = Assert.Single(server.Requests, sent => sent.StartsWith($"POST {Base}{TrackApi.TrackReportBatchApiUrl} "));
        // The recorded line has the body straight after the headers, so the JSON starts at the
        // first brace.
        JsonNode batch = JsonNode.Parse(request[request.IndexOf('{')..])!;
        JsonNode told = Assert.Single(batch["events"]!.AsArray())!;
        Assert.Equal(isSigned, request.Contains("authorization="));
        Assert.Equal(Preferences.GetString(TrackApi.TrackDeviceIdCacheKey), $"{batch["deviceId"]}");
        Assert.Equal("S C", $"{batch["sessionId"]} {batch["channel"]}");
        Assert.Equal("Door Opened 7 3", $"{told["eventName"]} {told["eventTime"]} {told["payload"]!["room"]}");
        // The id takes the event name in lower case without its space. What follows the last
        // underscore is left open.
        Assert.StartsWith("track_dooropened_", $"{told["eventId"]}");
    }

    /// <summary>
    /// Kinds 0 and 4 have no path of their own. The spelling "/Equipement" is the expected one and
    /// must not be corrected.
    /// </summary>
    [Fact]
    public void Each_kind_of_item_has_its_path_as_the_service_spells_it() =>
        Assert.Equal(["", "/Equipement", "/Consumable", "/Material", ""], Enumerable.Range(0, 5).Select(InventoryService.MapType));

    /// <summary>
    /// Returns as soon as the count is zero, which it also is before anything was sent, so call it
    /// after starting a request.
    /// </summary>
    private static void AwaitReplies(TestGame game) => game.Until(() => Api.Object.Get<RequestHandler>()!.ActiveCount == 0);

    /// <summary>
    /// The host is stored before the login scene loads, so that requests go to the address in Base.
    /// </summary>
    private TestGame Start()
    {
        var game = new TestGame(new AppOptions { Network = server });
        Preferences.SetString(ServiceSettings.HostKey, "http://service.test");
        game.Load("LoginScence");
        game.Step();
        return game;
    }

    private sealed class Server : HttpMessageHandler
    {
        public List<string> Requests { get; } = [];

        public HttpStatusCode Status { get; set; } = HttpStatusCode.OK;

        public string Reply { get; set; } = "{}";

        /// <summary>
        /// Notes the request before answering, so a request that gets an error status is recorded
        /// too.
        /// </summary>
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            // Only request headers are listed; the content type belongs to the content and does
            // not show up. Single throws if a header has several values.
            string headers =
                string.Join(' ', request.Headers.Select(header => $"{header.Key.Replace("Auth", "auth")}={header.Value.Single()}"));
            // Removes line breaks and the indentation after them, so indented JSON becomes one
            // line while the space after each colon stays.
            string body = request.Content is null ? "" : Regex.Replace(await request.Content.ReadAsStringAsync(cancel), @"\r?\n *", "");
            // Requests may overlap on different threads, and List does not allow concurrent adds.
            lock (Requests)
                Requests.Add($"{request.Method} {request.RequestUri!.OriginalString} {headers}{body}");
            return new HttpResponseMessage(Status) { Content = new StringContent(Reply) };
        }
    }
}
