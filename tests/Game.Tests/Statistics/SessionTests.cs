/*
 * Drives telemetry through its public calls, and in two tests through real taps, and compares what
 * was written or sent. Most tests open a TestGame, accept the privacy terms, act while virtual
 * time passes, and read the queue file with Queued or Told. Network traffic ends in a Collector or
 * in IdentityService, which record it. Manager and Folder belong to the game that is running, so
 * they are read only while one is open. Pass and Queued let the disk writer finish before anything
 * is compared.
 */
using System.Net;
using System.Text.Json.Nodes;

namespace Game.Tests.Statistics;

public sealed class SessionTests
{
    private static readonly AccessToken token = new() { KeyId = "kid", MacKey = "the-mac-key", Scopes = ["profile"] };

    private static TelemetryManager Manager => TelemetryManager.Instance;

    /// <summary>
    /// Looked up anew on each call, since a test may open a second game on the same data.
    /// </summary>
    private static string Folder => App.Current.Data.PathOf("telemetry");

    [Fact]
    public void Nothing_is_recorded_before_consent_and_nothing_is_sent_without_an_address()
    {
        var service = new IdentityService();
        using var game = new TestGame(new AppOptions { Network = service });
        Telemetry.Track("early");
        Telemetry.BeginView("SettingsUIPanel", 1, "open");
        // Without consent not even the folder may appear, although an event and a view were
        // already reported.
        Assert.False(Directory.Exists(Folder));

        // NaN can't be written as a JSON number, so this checks that an odd device fact does not
        // cost the session its first event. The lost focus comes before consent and must still
        // show in that event as is_foreground False.
        game.App.Device.Facts = new DeviceFacts { RefreshRate = double.NaN };
        game.App.LoseFocus();
        PrivacyConsentManager.AcceptCurrentVersion();
        Telemetry.BindIdentity("client", token);
        Pass(game, 400);

        // The session start is first in the file, so "early" was not saved up and written ahead of
        // it. The wait of 400 seconds gives an upload ample time to happen, were one tried.
        Assert.Equal("app_session_start", Queued()[0].EventName);
        Assert.Equal("False", Told("app_session_start", "is_foreground"));
        Assert.Empty(service.Requests);
    }

    [Theory]
    [InlineData("NotReachable", "not_reachable")]
    [InlineData(" NotCharging ", "notcharging")]
    [InlineData(" ", "unknown")]
    public void A_state_of_the_device_is_spelled_as_the_collector_expects(string name, string spelled) =>
        Assert.Equal(spelled, TelemetryManager.NormalizeRuntimeEnum(name));

    [Fact]
    public void A_run_by_taps_reaches_the_collector_whole_in_order_and_once()
    {
        using var collector = new Collector();
        using TestGame game = collector.StartGame();
        game.PlayStrongRun();
        // Superseded snapshots are counted as enqueued but never completed, so they are
        // subtracted; otherwise the loop would run to its limit of 100 rounds of 5 seconds.
        for (int wait = 0; wait < 100 && Manager.HealthState.CompletedTotal < Manager.HealthState.EnqueuedTotal - Superseded; wait++)
            Pass(game, 5);

        List<JsonNode> events = collector.Events;
        List<string> names = events.ConvertAll(sent => $"{sent["eventName"]}");
        Assert.Equal(0, Manager.HealthState.LocalRejectedTotal);
        Assert.Distinct(events.Select(sent => $"{sent["eventId"]}"));
        // A list equal to its own sorted form never goes back in time, so this checks the order of
        // arrival without naming any times.
        Assert.Equal(events.Select(sent => (long)sent["eventTime"]!).Order(), events.Select(sent => (long)sent["eventTime"]!));
        // The expected set comes first and the sent names second: each listed event has to occur,
        // and others may occur too.
        Assert.Superset(
            new HashSet<string>
            {
                "app_session_start", "view_duration", "run_start", "run_phase_duration", "run_node_selected", "combat_start",
                "combat_end", "room_offer", "room_picked", "buff_offer", "buff_picked", "run_end",
            },
            names.ToHashSet());
        Assert.Superset(
            new HashSet<string> { "login", "run_loading", "dungeon_run", "buff_reward", "dungeon_shop" },
            events.Where(sent => $"{sent["eventName"]}" == "view_duration").Select(sent => $"{sent["payload"]!["area"]}").ToHashSet());
        Assert.Equal(names.Count(name => name == "combat_start"), names.Count(name => name == "combat_end"));
        JsonNode end = events[names.LastIndexOf("run_end")]["payload"]!;
        Assert.Equal("completed 5 35", $"{end["result"]} {end["reached_zone"]} {end["room_index"]}");
    }

    [Fact]
    public void A_reroll_and_a_swap_tell_of_both_offers_and_of_the_pick_before_the_sale()
    {
        using TestGame game = Fights.Start(Fights.Plain with { HasViews = true, Blessings = [530001] });
        PrivacyConsentManager.AcceptCurrentVersion();
        // The call takes a change, not a total, so the difference brings the capacity to 1.
        // Blessing 530001 already fills that place, which forces the swap tested here.
        game.Await(GamePlayInfo.Current.ChangeGraceBuffCapacityAsync(1 - GamePlayInfo.Current.MaxGraceBuffNum));
        BattleArena.OfferOnly(530007);
        Task choice = GameManager.Instance.EnqueueBuffSelection(BuffType.THUNDER, BuffLogicType.GraceBuff);
        game.Until(() => RunningChooseBuffPanelUICtrl.Instance is { IsWaitingForPlayer: true });
        // Has to be set before the reroll is tapped, because the tap draws the second offer.
        // Waiting for RerollCount 1 keeps the next tap from hitting a card of the first offer.
        BattleArena.OfferOnly(530008);
        game.Tap(RunningChooseBuffPanelUICtrl.RerollName);
        game.Until(() => RunningChooseBuffPanelUICtrl.Instance is { IsWaitingForPlayer: true, Offer.RerollCount: 1 });
        game.Tap(RunningChooseBuffPanelUICtrl.Instance!.Cards[0]);
        game.Tap(BuffChooseSlotUICtrl.ConfirmName);
        game.Tap(RogueBuffDisplaySlot.SwapButtonName);
        game.Await(choice);

        Assert.Equal(
            ["buff_offer", "buff_offer", "buff_picked", "buff_sold"],
            Queued().Select(record => record.EventName).Where(name => name.StartsWith("buff_", StringComparison.Ordinal)));
        Assert.Equal("generated 0 530007, reroll 1 530008", Told("buff_offer", "source", "reroll_count", "candidate_oid_0"));
        Assert.Equal("swap_selected 530008 Rare THUNDER", Told("buff_picked", "source", "picked_oid", "picked_rarity", "picked_type"));
        // The sale carries the offer_id of the pick, which ties the two events together although
        // they are separate lines.
        Assert.Equal($"{Told("buff_picked", "offer_id")} 530001 50", Told("buff_sold", "offer_id", "sold_oid", "sell_price"));
    }

    [Fact]
    public void Only_the_top_view_counts_its_time_and_a_panel_over_the_run_is_a_phase_of_it()
    {
        using var game = new TestGame();
        PrivacyConsentManager.AcceptCurrentVersion();
        // The clock runs 2 seconds on the map, 3 in the shop, 7 without focus and 4 in combat. The
        // 7 count nowhere, so the run lasts 2 + 3 + 4 = 9 seconds.
        Telemetry.BeginRun(isRestore: false, "", 0, 0, "dungeon");
        Telemetry.BeginView("RunningPanelNew", 1, "open");
        game.Step(seconds: 2);
        Telemetry.BeginView("RunningShopPanel", 2, "open");
        // A panel with an unknown name takes no time from the shop beneath it: the shop gets its
        // full 3 seconds and this one 0.
        Telemetry.BeginView("NoSuchPanel", 3, "open");
        // The shop is still open, so combat waits behind it and is timed only from the moment the
        // shop closes: 4 seconds, not 7.
        Telemetry.BeginRunPhase("combat", "combat_started");
        game.Step(seconds: 3);
        game.App.LoseFocus();
        game.Step(seconds: 7);
        game.App.GainFocus();
        Telemetry.EndView("RunningShopPanel", 2, "close");
        game.Step(seconds: 4);
        Telemetry.EndAllViews("");
        // The empty result is reported as "unknown" and the zone -3 as 0.
        Telemetry.EndRun("", "death", -3);

        Assert.Equal("dungeon_shop 3000, dungeon_run 6000, scene_unknown 0", Told("view_duration", "area", "duration_ms"));
        Assert.Equal(
            "map 2000 view_changed, shop 3000 view_changed, combat 4000 death",
            Told("run_phase_duration", "phase", "phase_duration_ms", "exit_reason"));
        Assert.Equal("9000 unknown 0", Told("run_end", "run_elapsed_ms", "result", "reached_zone"));
        // A state file left behind would make a finished run look like one that was broken off.
        Assert.False(File.Exists(Path.Combine(Folder, "telemetry_run_state.json")));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_a_restored_run_goes_on_under_its_id(bool isRestore)
    {
        using var folder = new TemporaryFolder();
        // Leaving this block ends the first game 5 seconds into its run. The second game uses the
        // same folder and needs no new consent, because the acceptance was stored there.
        using (var game = new TestGame(folder.Options))
        {
            PrivacyConsentManager.AcceptCurrentVersion();
            Telemetry.BeginRun(isRestore: false, "default", 0, 0, "map");
            game.Step(seconds: 5);
        }
        using var next = new TestGame(folder.Options);
        Telemetry.BeginRun(isRestore, "default", 0, 0, "map");
        Telemetry.EndRun("failed", "death", 1);

        Assert.Equal("application_quit 5000", Told("run_exit", "exit_reason", "run_elapsed_ms"));
        // The single run_exit belongs to the first game. A restored run keeps its id and its 5000
        // ms; a new one gets another id and starts from 0.
        Assert.Equal(isRestore, Told("run_exit", "run_id") == Told("run_end", "run_id"));
        Assert.Equal(isRestore ? "5000" : "0", Told("run_end", "run_elapsed_ms"));
        // The queue file holds the session starts of both games, and only the first is an
        // installation.
        Assert.Equal("True, False", Told("app_session_start", "is_first_install"));
    }

    [Theory]
    [InlineData("https://127.0.0.1", HttpStatusCode.OK, 1, "bound")]
    [InlineData("https://127.0.0.1", HttpStatusCode.Unauthorized, 1, "guest")]
    [InlineData("https://127.0.0.1", HttpStatusCode.ServiceUnavailable, 4, "guest")]
    [InlineData("http://127.0.0.1", HttpStatusCode.OK, 0, "guest")]
    public void An_identity_is_bound_over_https_only_and_its_secrets_are_never_written(
        string address, HttpStatusCode answer, int attempts, string status)
    {
        var service = new IdentityService { Status = answer };
        using var game = new TestGame(new AppOptions { Network = service });
        Preferences.SetString(ServiceSettings.TelemetryHostKey, address);
        PrivacyConsentManager.AcceptCurrentVersion();

        Telemetry.BindIdentity("client", token);
        // The secret is put into an event on purpose. Had it been sent along, the count of
        // requests containing it would exceed the expected attempts.
        Telemetry.Track("after_login", new() { ["access_token"] = token.MacKey });
        Telemetry.Track("after_login");
        Pass(game, 60);

        // Only a binding request may contain the key, so this counts the tries: one when accepted
        // or refused with 401, four when the service is unavailable, none over plain http. Events
        // are uploaded in all four cases.
        Assert.Equal((attempts, status), (service.Requests.Count(request => request.Body.Contains(token.MacKey)), Manager.IdentityStatus));
        Assert.Equal(status == "bound", service.Requests.First(request => request.Body.Contains("after_login")).IsVouchedFor);
        // The session start comes before the binding and goes out without the identity header,
        // even when the binding succeeds later.
        Assert.False(service.Requests.First(request => request.Body.Contains("app_session_start")).IsVouchedFor);
        // Covers the telemetry folder and the game's log, after Pass has let the writer finish.
        // Neither the key that was sent nor the token that came back may be in them.
        string written = string.Concat(Directory.GetFiles(Folder).Select(File.ReadAllText).Concat(game.Lines.Select(line => line.Text)));
        Assert.DoesNotContain(token.MacKey, written);
        Assert.DoesNotContain(IdentityService.Issued, written);
    }

    [Fact]
    public void A_failure_stays_inside_and_is_told_once_a_minute()
    {
        using var game = new TestGame();
        PrivacyConsentManager.AcceptCurrentVersion();
        // The failures fall at 0, 30 and 61 seconds. The second is within a minute of the first
        // and stays silent, so two lines are logged.
        foreach (int seconds in (int[])[30, 31, 0])
        {
            Telemetry.BeginRun(() => throw new InvalidOperationException("on purpose"));
            game.Step(seconds: seconds);
        }
        Assert.Equal(2, game.Lines.Count(line => line.Text.StartsWith("[Telemetry] Telemetry begin-run-context failed")));

        // This failure comes right after one that was logged, yet it is told as well: the minute
        // is counted for each kind of failure separately.
        Telemetry.TrackDescribed("buff_sold", () => throw new InvalidOperationException("on purpose"));
        Assert.Single(game.Lines, line => line.Text.StartsWith("[Telemetry] Telemetry integration buff-sold-payload failed."));
    }

    private static long Superseded => Manager.HealthState.SnapshotSupersededTotal;

    /// <summary>Virtual time would run away from the disk.</summary>
    private static void Pass(TestGame game, int seconds)
    {
        // Each round is two steps of half a second, and the writer has to catch up before the
        // next. The 30 seconds are real time, the limit for a stuck disk.
        for (int second = 0; second < seconds; second++)
        {
            game.Step(2, 0.5f);
            Assert.True(Manager.DrainLocalWrites(TimeSpan.FromSeconds(30)));
        }
    }

    /// <summary>
    /// Reads the file and not the queue in memory, so a test sees what was truly written. Without
    /// the drain, the latest events could still be missing.
    /// </summary>
    private static List<TelemetryEventRecord> Queued()
    {
        Assert.True(Manager.DrainLocalWrites(TimeSpan.FromSeconds(30)));
        return [.. File.ReadLines(Path.Combine(Folder, "telemetry_queue.jsonl")).Select(line => TelemetryEventRecord.Parse(line)!)];
    }

    /// <summary>
    /// Puts the values of one event side by side and separates events by commas, in file order: two
    /// offers asked for reroll_count and candidate_oid_0 give "0 530007, 1 530008".
    /// </summary>
    private static string Told(string name, params string[] keys) => string.Join(
        ", ", Queued().Where(record => record.EventName == name)
            .Select(record => string.Join(' ', keys.Select(key => record.Payload[key]))));

    private sealed class IdentityService : HttpMessageHandler
    {
        public const string Issued = "the-issued-token";

        public HttpStatusCode Status { get; init; }

        public List<(string Body, bool IsVouchedFor)> Requests { get; } = [];

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancel)
        {
            string body = await request.Content!.ReadAsStringAsync(cancel);
            // Noted before the answer is chosen, so refused attempts count too.
            Requests.Add((body, request.Headers.Contains(TelemetryIdentityState.HeaderName)));
            if (request.RequestUri!.AbsolutePath == TelemetryHttpTransport.Path)
                return new HttpResponseMessage { Content = new StringContent(Collector.Acceptance(body)) };
            // Status applies only here, to requests for an identity. Event uploads are always
            // accepted above, which keeps a failed binding from holding up the events.
            string reply = $$$"""{"isSuccess":true,"data":{"identityToken":"{{{Issued}}}","expiresAt":"{{{long.MaxValue}}}"}}""";
            return new HttpResponseMessage(Status) { Content = new StringContent(reply) };
        }
    }
}
