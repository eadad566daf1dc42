/*
 * Runs WebManager against a local HTTP listener that answers with the requested path as a quoted
 * string, so a callback's result tells which request it belongs to. The constructor directs the
 * client to the listener, starts Serve and logs in as player 42 of team ACE, values that return in
 * the expected addresses. Most tests queue requests, then call WaitUntil, which steps the game
 * loop until the callbacks have left their traces. Serve runs beside the test and shares the
 * request list with it.
 */
using System.Net;
using System.Text;
using Engine;
using NetMessage;
using Q4;

namespace Plumefrolic.Tests;

/// <summary>The web client, with a server that records its requests and fails on demand.</summary>
public sealed class WebManagerTests : WorldTest
{
    readonly HttpListener listener = LocalPorts.StartServer();
    readonly List<string> requests = [];
    /// <summary>
    /// A path that starts with this is answered with status 500. A test that changes it has to do
    /// so before sending.
    /// </summary>
    string failingPath = "broken";

    public WebManagerTests()
    {
        WebDefine.InitAutoURL(listener.Prefixes.Single());
        // Not awaited, since it runs until the listener closes. The exception that closing causes
        // in the pending GetContextAsync stays in the discarded task and fails no test.
        _ = Serve();
        LoginData.Instance.SetID(42, [], "token");
        LoginData.Instance.teamName = "ACE";
    }

    async Task Serve()
    {
        while (listener.IsListening)
        {
            HttpListenerContext context = await listener.GetContextAsync();
            using var body = new StreamReader(context.Request.InputStream);
            // RawUrl keeps the escapes as they were sent, which lets a test check them; the range
            // drops the leading slash.
            string path = context.Request.RawUrl![1..];
            string request = path + await body.ReadToEndAsync();
            // Recorded before the answer is written, so a request whose answer has reached the
            // client is already in the list.
            lock (requests) requests.Add(request);
            if (path.StartsWith(failingPath)) context.Response.StatusCode = 500;
            // A path starting with "empty" gets a success status without a body, a case that the
            // client has to treat as a failure.
            if (!path.StartsWith("empty")) context.Response.OutputStream.Write(Encoding.UTF8.GetBytes($"\"{path}\""));
            context.Response.Close();
        }
    }

    public override void Dispose()
    {
        listener.Close();
        base.Dispose();
    }

    /// <summary>
    /// Steps the loop on the test's own thread and sleeps briefly so that the server can work.
    /// After 30 seconds, the assertion fails instead of hanging the run.
    /// </summary>
    static void WaitUntil(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Loop.Step(1f / 30f);
        Thread.Sleep(2);
        return condition();
    }, TimeSpan.FromSeconds(30)));

    /// <summary>
    /// Leaves one entry per request, the echoed path or the path with "failed", so the list shows
    /// both outcome and order.
    /// </summary>
    static void Ask(string path, List<string> results, bool skipsErrors = false) =>
        WebManager.Instance.ADDPackectProcess(new WebPacketProtocolClient(path)
        {
            bShowErrWnd = false,
            bErrSkip = skipsErrors,
            onAnsCallback = answer => results.Add($"{answer}"),
            onErrCallback = _ => results.Add($"{path} failed"),
        });

    [Theory]
    [InlineData("broken", false, "first,broken failed,last failed")]
    [InlineData("broken", true, "first,broken failed,last")]
    [InlineData("empty", true, "first,empty failed,last")]
    [InlineData("second", false, "first,second,last")]
    public void Requests_wait_for_each_other_and_fail_with_the_previous_one(string second, bool skipsErrors, string expected)
    {
        List<string> results = [];
        // The three are queued before the loop steps. When the second fails, "last" fails with it
        // without being sent, unless the second has bErrSkip set; then "last" is answered as
        // usual.
        Ask("first", results);
        Ask(second, results, skipsErrors);
        Ask("last", results);
        WaitUntil(() => results.Count == expected.Split(',').Length);
        Assert.Equal(expected, string.Join(',', results));
        // A failure takes along only what was already waiting, so a request made afterwards has to
        // get through.
        Ask("later", results);
        WaitUntil(() => results[^1] == "later");
    }

    [Fact]
    public void A_new_request_made_on_a_failure_is_answered()
    {
        List<string> results = [];
        // The handler adds "instead" while "behind" is still queued. Only "behind" belongs to the
        // failure and is reported first; the new request must not be swept away with it.
        WebManager.Instance.ADDPackectProcess(
            new WebPacketProtocolClient("broken") { bShowErrWnd = false, onErrCallback = _ => Ask("instead", results) });
        Ask("behind", results);
        WaitUntil(() => results.Count == 2);
        Assert.Equal(["behind failed", "instead"], results);
    }

    [Fact]
    public void A_failed_team_update_from_the_bag_does_not_drop_a_players_request()
    {
        failingPath = "OVR";
        List<string> results = [];
        // Queued ahead of the player's request. An ordinary failure would take "last" along, as
        // "broken" does above, but this one must not.
        WebManager.Instance.GAME_REQ_TEAMMATCH_UPDATE_OVERALL(3300);
        Ask("last", results);
        WaitUntil(() => results.Count == 1);
        Assert.Equal(["last"], results);
    }

    /// <summary>Otherwise, a login that waits for the answer would wait forever.</summary>
    [Fact]
    public void A_custom_failure_handler_is_told_of_a_request_that_was_never_sent()
    {
        List<string> results = [];
        Ask("broken", results);
        // This request sets OnFailureText in place of onErrCallback. It fails because of the one
        // before it, and its own handler has to hear of that too.
        WebManager.Instance.ADDPackectProcess(new WebPacketProtocolClient("behind") { OnFailureText = _ => results.Add("behind failed") });
        WaitUntil(() => results.Count == 2);
        Assert.Equal(["broken failed", "behind failed"], results);
    }

    [Fact]
    public void A_faulty_handler_does_not_keep_later_requests_waiting()
    {
        Log.Strict = false;
        bool failed = false;
        WebManager.Instance.ADDPackectProcess(new WebPacketProtocolClient("broken")
        {
            bShowErrWnd = false,
            onErrCallback = _ =>
            {
                failed = true;
                throw new InvalidOperationException("a fault");
            },
        });
        // The flag is set before the throw, so this wait ends although the handler never finishes.
        WaitUntil(() => failed);
        List<string> results = [];
        Ask("later", results);
        WaitUntil(() => results.Count == 1);
    }

    /// <summary>Whether this computer has a network or not. Otherwise, a wait that begins after the bad news would never end.</summary>
    [Fact]
    public void A_failure_is_reported_only_after_the_request_call_returns()
    {
        // Names under .invalid never resolve, so both requests fail without a server.
        WebDefine.InitAutoURL("http://nowhere.invalid/");
        List<string> results = [];
        Ask("first", results);
        Ask("last", results);
        // Nothing may be reported from within Ask itself. The failures come only with the steps
        // that follow, when a caller has had time to begin its wait.
        Assert.Empty(results);
        WaitUntil(() => results.Count == 2);
    }

    [Fact]
    public void The_pay_of_a_match_whose_result_did_not_arrive_is_not_awaited()
    {
        failingPath = "teamRank";
        CNetwork.Instance.SendTeamMatchResult(eRESULT.WINNER, new("ACE", 42, 1000, 7), new("Jay", 5, 990, 8), null, []).Await();
        // No step has run since the request, so the wait must still be on here; only the failed
        // answer, handled below, ends it.
        Assert.True(CNetwork.Instance.mSeqProcess.IsWait);
        WaitUntil(static () => !CNetwork.Instance.mSeqProcess.IsWait);
    }

    /// <summary>The player has already read that nobody answers, and is logging in again.</summary>
    [Theory]
    [InlineData("teamRank")]
    [InlineData("nothing")]
    public void A_late_result_does_not_affect_the_next_login(string failing)
    {
        failingPath = failing;
        CNetwork network = CNetwork.Instance;
        int queuedCount = 0;
        // Counts packets put in the queue after the match; a late result must not add one.
        network.PacketQueued += _ => queuedCount++;
        network.SendTeamMatchResult(eRESULT.WINNER, new("ACE", 42, 1000, 7), new("Jay", 5, 990, 8), null, []).Await();
        // Drops the wait for the match result, and the next line begins one for the login. If the
        // late result ended whatever wait it found, IsWait would be false at the end.
        network.mSeqProcess.Clear();
        new SentRequest(eSERVER_GAME_REQ.GAME_REQ_LOGIN_USER).Await();
        List<string> later = [];
        Ask("later", later);
        // "later" was queued behind the result, so its entry means that the result has been dealt
        // with. Any entry will do, because a failing teamRank may take "later" along, while the
        // prefix "nothing" matches no path here and lets both be answered.
        WaitUntil(() => later.Count > 0);
        Assert.Equal((true, 0), (network.mSeqProcess.IsWait, queuedCount));
    }

    /// <summary>As a part of a path, it would lead to another page.</summary>
    [Fact]
    public void A_clan_search_for_a_dot_is_not_sent()
    {
        bool isAnswered = false;
        WebManager.Instance.GAME_REQ_SEARCH_CLUB_NAME(".", () => isAnswered = true);
        // The callback has to come even though nothing is sent, or the caller would wait for an
        // answer that never arrives.
        WaitUntil(() => isAnswered);
        Assert.Empty(requests);
    }

    /// <summary>
    /// Each row pairs a call with the text that Serve records: the path, directly followed by the
    /// body if there is one. The calls are delegates because the rows are made before the
    /// constructor has logged in. Some numbers are sent as strings, such as "userId":"42", and the
    /// replay bytes 1 and 2 as the Base64 text AQI=, so the rows fix the format as well as the
    /// values.
    /// </summary>
    public static TheoryData<Action<WebManager>, string> KnownRequests => new()
    {
        { web => web.GAME_REQ_GAMERECORD(7, "Jay", _ => { }), "GAMERECORD/Jay/7/" },
        { web => web.GAME_REQ_COURSERECORD(7, "Jay", eCHAR_TYPE.ALL, _ => { }), "COURSERECORD/Jay/7/100/" },
        { web => web.GAME_REQ_SEARCH_CLUB_NAME("a/b?c é", () => { }), "searchClubName/a%2Fb%3Fc%20%C3%A9" },
        { web => web.GAME_REQ_TEAMMATCH_RANKING(3, "week", _ => { }), "teamRank/getRanking/week/3/50" },
        { web => web.GAME_REQ_TEAMMATCH_PLAY_RECORD_LIST(3, 9, _ => { }), "teamRank/getPlayRecordList/ACE/42/3/9" },
        { web => web.GAME_REQ_OPEN_INVITATIONAL_RANK(new DateTime(2026, 5, 1).DBTIMESTAMP(), 1, 50, _ => { }),
            "OpenInvitational/Rank/20260501/1/50" },
        { web => web.GAME_REQ_TOUR_RANK([1, 2], _ => { }), """tourInfo/{"userId":"ACE","players":[1,2]}""" },
        { web => web.GAME_REQ_GET_PLAYDATA_FOR_SINGLE_LEAGUE_AI_DATA(new(7, -1, 2, 5), _ => { }, _ => { }),
            """getAiPlayDataForSingle/{"teamName":"ACE","holeId":7,"score":-1,"holeCupIDX":2,"randKey":5}""" },
        { web => web.GAME_REQ_GET_PLAYDATA_FOR_SINGLE_LEAGUE_AUTO_PLAY_DATA(new(7, -1, 2, 5) { Power = 210 }, _ => { }, _ => { }),
            """getAiPlayDataForAuto/{"teamName":"ACE","holeId":7,"score":-1,"powerStat":210,"holeCupIDX":2,"randKey":5}""" },
        { web =>
            web.GAME_REQ_TEAMMATCH_SAVE_PLAY_RESULT(eCADDIE_TYPE.P03, 4, 2, new("ACE", 42, 1000, 7), new("Jay", 5, 990, 8), null, _ => { }),
            """teamRank/savePlayResult/{"userId":"ACE","vexaKey":42,"securityKey":0,"playCaddie":"P03","result":4,"seasonId":2,"playLP":1000,"playRank":7"""
            + ""","opponentUserId":"Jay","opponentVexaKey":5,"opponentLP":990,"opponentRank":8,"playRecord":""}""" },
        { web => web.GAME_REQ_SAVE_REPLAY_DATA(7, "hat", [1, 2]),
            """saveTourReplay/{"tourUniqueId":"7","userId":"42","equipItems":"hat","replayData":"AQI=","securityKey":0}""" },
        { web => web.GAME_REQ_PLAY_DECK_INFO([7, 8], _ => { }), """tourUserEquipItems/{"userId":"42","tourUniqueIds":["7","8"]}""" },
        { web => web.GAME_REQ_CHANGE_CLUB_MARK(5, 1, 2),
            """changeClubMark/{"clubUniqueId":"5","vexakey":"42","securityKey":0,"insideMark":1,"outsideMark":2}""" },
    };

    /// <summary>On the first of March, a Sunday.</summary>
    [Theory]
    [InlineData(eMATCH_SEASON_CYCLE.DAY, "2026/3/1", "2026/2/28", "2026/3/1")]
    [InlineData(eMATCH_SEASON_CYCLE.WEEK, "2026/2/23", "2026/2/16", "2026/2/9")]
    [InlineData(eMATCH_SEASON_CYCLE.MONTH, "2026/3/0", "2026/2/0", "2026/3/0")]
    public void Rankings_are_requested_by_their_seasons_first_day(eMATCH_SEASON_CYCLE cycle, string current, string last, string old)
    {
        // A week begins on Monday, so this Sunday still belongs to the one of 23 February, and the
        // season before it began on the 16th. A month is written with day 0. For OLD, the weekly
        // cycle goes back two weeks, to the 9th, while the daily and monthly ones give the current
        // date.
        TimeManager.Instance.SetStartTimeAsLogin(new DateTime(2026, 3, 1, 12, 0, 0).DBTIMESTAMP());
        MatchModeManager.Instance.mDefaultMatchRule.season_cycle = cycle;
        int answers = 0;
        WebManager.Instance.GAME_REQ_MATCH_RANK(() => answers++);
        WebManager.Instance.GAME_REQ_MATCH_PRESEASON_RANK(() => answers++);
        WebManager.Instance.GAME_REQ_MATCH_RECORD(eMATCH_RECORD_SEAOSN.OLD, () => answers++);
        WaitUntil(() => answers == 3);
        // The client sends one request after another, so the recorded order is that of the calls.
        Assert.Equal([$"matchRank/GLOBAL/{current}/100", $"matchRank/GLOBAL/{last}/100", $"matchRecord/{old}/42/ACE"], requests);
    }

    [Theory]
    [MemberData(nameof(KnownRequests))]
    public void Request_addresses_contain_their_parameters(Action<WebManager> send, string expected)
    {
        send(WebManager.Instance);
        // Waits for the request and not for its answer, because some of the methods in the rows
        // take no callback.
        WaitUntil(() => requests.Count > 0);
        Assert.Equal(expected, requests[0]);
    }
}
