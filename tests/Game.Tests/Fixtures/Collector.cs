using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;

namespace Game.Tests.Fixtures;

/// <summary>A real collector of telemetry on the loopback address. It accepts every event, unless a test has it answer otherwise.</summary>
internal sealed class Collector : IDisposable
{
    private readonly HttpListener listener = new();
    private readonly SocketsHttpHandler network = new() { UseProxy = false };

    public Collector()
    {
        using (var probe = new TcpListener(IPAddress.Loopback, 0))
        {
            probe.Start();
            Address = $"http://{probe.LocalEndpoint}/";
        }
        listener.Prefixes.Add(Address);
        listener.Start();
        new Thread(Serve) { IsBackground = true }.Start();
    }

    public string Address { get; }

    public ConcurrentQueue<JsonObject> Batches { get; } = [];

    public Func<JsonObject, (int Status, string Body)> Answer { get; set; } = Accept;

    public List<JsonNode> Events => [.. Batches.SelectMany(batch => batch["events"]!.AsArray()).OfType<JsonNode>()];

    public static (int Status, string Body) Accept(JsonObject batch) => (200, $$$"""
        {"isSuccess":true,"data":{"acceptedCount":{{{batch["events"]!.AsArray().Count}}},"duplicateCount":0,"rejectedCount":0,"rejectedIndexes":[]}}
        """);

    /// <summary>A game whose preferences name this collector.</summary>
    public TestGame StartGame(AppOptions? options = null)
    {
        var game = new TestGame((options ?? new AppOptions()) with { Network = network });
        Preferences.SetString(ServiceSettings.TelemetryHostKey, Address);
        return game;
    }

    public void Dispose()
    {
        listener.Close();
        network.Dispose();
    }

    private void Serve()
    {
        try
        {
            while (true)
                Reply(listener.GetContext());
        }
        catch (Exception failure) when (failure is HttpListenerException or ObjectDisposedException or InvalidOperationException)
        {
            // The listener was closed.
        }
    }

    private void Reply(HttpListenerContext exchange)
    {
        JsonObject batch = JsonNode.Parse(exchange.Request.InputStream)!.AsObject();
        (int status, string body) = exchange.Request.RawUrl == TelemetryHttpTransport.Path ? Answer(batch) : (404, "");
        Batches.Enqueue(batch);
        exchange.Response.StatusCode = status;
        exchange.Response.Close(Encoding.UTF8.GetBytes(body), willBlock: true);
    }
}
