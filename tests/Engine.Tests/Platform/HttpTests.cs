/*
 * Checks that Http.Send turns each outcome of a request into an HttpReply, failures included,
 * instead of a task that throws. A Service handed over as the game's network answers in place of a
 * real connection and picks its answer by the path of the address. The tests start a call, let the
 * game run with Await until the task has ended, and only then read Result.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Text;

namespace Engine.Tests.Platform;

public sealed class HttpTests
{
    /// <summary>
    /// Status and body hold what did arrive. An error status keeps its body, unreadable text keeps
    /// its status 200 but has no body, and with no answer at all they are 0 and null.
    /// </summary>
    [Theory]
    [InlineData("http://game/ok", HttpError.None, 200, "好")]
    [InlineData("http://game/busy", HttpError.Status, 503, "later")]
    [InlineData("http://game/garbled", HttpError.Data, 200, null)]
    [InlineData("http://game/gone", HttpError.Connection, 0, null)]
    [InlineData("http://game/silent", HttpError.Timeout, 0, null)]
    [InlineData("no address", HttpError.Request, 0, null)]
    public void What_goes_wrong_stands_in_the_reply(string address, HttpError error, int status, string? body)
    {
        using var game = new TestGame(new AppOptions { Network = new Service() });
        // Only the timeout case gets a short limit. The 60 seconds of the others keep a slow
        // machine from turning their outcome into a timeout.
        Task<HttpReply> sent = Http.Send(new HttpCall(address) { Seconds = error == HttpError.Timeout ? 0.05f : 60 });
        game.Await(sent);
        Assert.Equal((error, status, body), (sent.Result.Error, sent.Result.Status, sent.Result.Body));
    }

    [Fact]
    public void A_cancelled_request_ends()
    {
        using var game = new TestGame(new AppOptions { Network = new Service() });
        using var cancel = new CancellationTokenSource();
        // The service would stay silent for ever, so just the token can end this call, and the
        // reply must tell that apart from a timeout.
        Task<HttpReply> sent = Http.Send(new HttpCall("http://game/silent"), cancel.Token);
        cancel.Cancel();
        game.Await(sent);
        Assert.Equal(HttpError.Cancelled, sent.Result.Error);
    }

    [Fact]
    public void A_body_makes_a_post_with_its_headers()
    {
        using var game = new TestGame(new AppOptions { Network = new Service() });
        // No method is named, so POST follows from the body. The content type belongs to the
        // content's headers and the token to the request's; the equals sign in it must arrive
        // unchanged.
        var call = new HttpCall("http://game/echo", "{}"u8.ToArray())
        {
            Headers = [("authorization", "to=ken"), ("Content-Type", "application/json")],
        };
        Task<HttpReply> sent = Http.Send(call);
        game.Await(sent);
        Assert.Equal("POST to=ken application/json {}", sent.Result.Body);
    }

    private sealed class Service : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            switch (request.RequestUri!.AbsolutePath)
            {
                case "/ok":
                    return new HttpResponseMessage { Content = new StringContent("好") };
                case "/busy":
                    return new HttpResponseMessage(HttpStatusCode.ServiceUnavailable) { Content = new StringContent("later") };
                case "/garbled":
                    var content = new ByteArrayContent([1]);
                    // No encoding goes by this name, so decoding the text fails although the
                    // status is a success.
                    content.Headers.ContentType = new MediaTypeHeaderValue("text/plain") { CharSet = "no-such-letters" };
                    return new HttpResponseMessage { Content = content };
                case "/echo":
                    string body = Encoding.UTF8.GetString(await request.Content!.ReadAsByteArrayAsync(cancel));
                    string token = request.Headers.GetValues("authorization").Single();
                    string echo = $"{request.Method} {token} {request.Content.Headers.ContentType} {body}";
                    return new HttpResponseMessage { Content = new StringContent(echo) };
                case "/silent":
                    // The endless delay ends only by its token, which throws, so the line after it
                    // is not reached.
                    await Task.Delay(Timeout.Infinite, cancel);
                    break;
            }
            // Paths without a case, such as /gone, end here as a refused connection.
            throw new HttpRequestException("refused");
        }
    }
}
