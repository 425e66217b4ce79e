/*
 * Checks the HTTP client against replies that are too long, that never end, or that point
 * elsewhere. Ask sends one request from a short-lived game and returns the finished reply. Most
 * replies come from the LoopbackServer, the endless one from a bare TCP listener.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Game.Tests.Service;

/// <summary>What a service sends that is not the game's, or not itself.</summary>
public sealed class ForeignRepliesTests : IDisposable
{
    /// <summary>
    /// The test framework creates a new instance of the class per case, so the recorded requests
    /// never mix.
    /// </summary>
    private readonly LoopbackServer service = new();

    public void Dispose() => service.Dispose();

    /// <summary>
    /// The limit itself is still allowed. Each '1' is one byte, so the length of the text is the
    /// size of the reply.
    /// </summary>
    [Theory]
    [InlineData(Http.LongestReply, true)]
    [InlineData(Http.LongestReply + 1, false)]
    public void A_reply_is_read_up_to_its_longest_size(int bytes, bool isRead)
    {
        service.Answer = _ => (200, new string('1', bytes));

        Assert.Equal(isRead, Ask("").IsSuccess);
    }

    [Fact]
    public void A_reply_without_end_is_given_up()
    {
        using var endless = new TcpListener(IPAddress.Loopback, 0);
        endless.Start();
        // Sending runs on another thread because Ask blocks this one until the reply is given up.
        Task<long> sending = Task.Run(() => SendUntilRefused(endless));

        Assert.False(Ask("", $"http://{endless.LocalEndpoint}/").IsSuccess);
        // More than the limit may go out, since the buffers of the connection take in bytes that
        // the client never reads.
        Assert.InRange(sending.Result, Http.LongestReply, 4 * Http.LongestReply);
    }

    // A request's headers name the user.
    [Theory]
    [InlineData(302, "/new", 200, "GET /new ")]
    [InlineData(307, "/new", 200, "POST /new mine")]
    [InlineData(307, "http://localhost:1/new", 307, "POST /old mine")]
    [InlineData(307, "http://127.0.0.1:1/new", 307, "POST /old mine")]
    [InlineData(307, "/old", 307, "POST /old mine")]
    public void A_redirect_is_followed_on_the_same_server_only(int status, string location, int end, string lastRequest)
    {
        service.Redirect = location;
        // Only /new answers 200, so an end status of 307 shows that the redirect was not carried
        // through. A different port already counts as another server, and 302 turns the POST into
        // a GET without a body while 307 keeps both.
        service.Answer = request => (request.Url == "/new" ? 200 : status, "");

        HttpReply reply = Ask("old", body: "mine");

        LoopbackServer.Request last = service.Requests.Last();
        Assert.Equal((end, lastRequest), (reply.Status, $"{last.Method} {last.Url} {last.Body}"));
    }

    private HttpReply Ask(string path, string? address = null, string? body = null)
    {
        using TestGame game = service.StartGame(ServiceSettings.HostKey);
        Task<HttpReply> sent = Http.Send(new HttpCall((address ?? service.Address) + path, body is null ? null : Encoding.UTF8.GetBytes(body)));
        game.Await(sent);
        return sent.Result;
    }

    /// <returns>The bytes that went out.</returns>
    private static long SendUntilRefused(TcpListener listener)
    {
        using TcpClient client = listener.AcceptTcpClient();
        NetworkStream line = client.GetStream();
        long sent = 0;
        try
        {
            // No Content-Length is sent, so the client cannot refuse by the header and has to
            // count what it reads.
            line.Write("HTTP/1.1 200 OK\r\n\r\n"u8);
            // The sum grows only after a write has succeeded, so the part that fails is not
            // counted.
            for (byte[] part = new byte[1 << 16]; ; sent += part.Length)
                line.Write(part);
        }
        catch (IOException)
        {
            return sent;
        }
    }
}
