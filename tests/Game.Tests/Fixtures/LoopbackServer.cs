using System.Collections.Concurrent;
using System.Collections.Specialized;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Game.Tests.Fixtures;

/// <summary>A real HTTP server on the loopback address that keeps what it was asked.</summary>
internal class LoopbackServer : IDisposable
{
    private const int MostTries = 20;

    private readonly HttpListener listener;
    private readonly SocketsHttpHandler network = Http.OpenNetwork();

    // The tests keep the pool's first threads busy, and a request that waits for it to grow runs into its real timeout.
    static LoopbackServer() => ThreadPool.SetMinThreads(8 * Environment.ProcessorCount, 8 * Environment.ProcessorCount);

    public LoopbackServer()
    {
        network.UseProxy = false;
        (listener, Address) = Listen();
        new Thread(Serve) { IsBackground = true }.Start();
    }

    public string Address { get; }

    public ConcurrentQueue<Request> Requests { get; } = [];

    /// <summary>Without an answer the request is left waiting.</summary>
    public Func<Request, (int Status, string Body)?> Answer { get; set; } = _ => (404, "");

    /// <summary>Where it sends those who ask for something else.</summary>
    public string? Redirect { get; set; }

    /// <summary>A game whose preferences name this server under the key.</summary>
    public TestGame StartGame(string addressKey)
    {
        var game = new TestGame(new AppOptions { Network = network });
        Preferences.SetString(addressKey, Address);
        return game;
    }

    public void Dispose()
    {
        listener.Close();
        network.Dispose();
    }

    private static (HttpListener Listener, string Address) Listen()
    {
        for (int tries = 1; ; tries++)
        {
            var listener = new HttpListener();
            string address = $"http://{FindFreePort()}/";
            listener.Prefixes.Add(address);
            try
            {
                listener.Start();
                return (listener, address);
            }
            catch (HttpListenerException) when (tries < MostTries)
            {
                // Another test's connection has taken the port since it was found free.
            }
        }
    }

    private static EndPoint FindFreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return probe.LocalEndpoint;
    }

    private void Serve()
    {
        try
        {
            while (true)
                Reply(listener.GetContext());
        }
        catch (Exception failure) when (failure is HttpListenerException or IOException or InvalidOperationException)
        {
            // The listener was closed.
        }
    }

    private void Reply(HttpListenerContext exchange)
    {
        HttpListenerRequest asked = exchange.Request;
        var request = new Request(asked.HttpMethod, asked.RawUrl!, asked.Headers, new StreamReader(asked.InputStream).ReadToEnd());
        Requests.Enqueue(request);
        if (Answer(request) is not var (status, body))
            return;
        exchange.Response.StatusCode = status;
        exchange.Response.RedirectLocation = Redirect;
        exchange.Response.Close(Encoding.UTF8.GetBytes(body), willBlock: true);
    }

    public sealed record Request(string Method, string Url, NameValueCollection Headers, string Body);
}
