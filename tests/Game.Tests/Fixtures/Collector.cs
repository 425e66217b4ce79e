/*
 * Answers a game's telemetry batches over loopback and keeps the requests, from which Events reads
 * back what was sent.
 */
using System.Text.Json.Nodes;

namespace Game.Tests.Fixtures;

/// <summary>A collector of telemetry that accepts every event, unless a test has it answer otherwise.</summary>
internal sealed class Collector : LoopbackServer
{
    /// <summary>
    /// Other paths get a 404. A test replaces Answer to have batches refused.
    /// </summary>
    public Collector() => Answer = request => request.Url == TelemetryHttpTransport.Path ? (200, Acceptance(request.Body)) : (404, "");

    /// <summary>
    /// Parsed anew from all request bodies at each call, in order of arrival.
    /// </summary>
    public List<JsonNode> Events => [.. Requests.SelectMany(request => EventsOf(request.Body)).OfType<JsonNode>()];

    public static string Acceptance(string batch) => $$$"""
        {"isSuccess":true,"data":{"acceptedCount":{{{EventsOf(batch).Count}}},"duplicateCount":0,"rejectedCount":0,"rejectedIndexes":[]}}
        """;

    public TestGame StartGame() => StartGame(ServiceSettings.TelemetryHostKey);

    private static JsonArray EventsOf(string batch) => JsonNode.Parse(batch)!["events"]!.AsArray();
}
