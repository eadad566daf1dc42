using System.Net;
using System.Net.Http.Json;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

public sealed class WebApiTests : ServerTest
{
    readonly HttpClient http = new();

    private protected override ServerOptions Options => new(AllowsCheats: true);

    private protected override Task OnServerStarted()
    {
        DisposeAtEnd(http).BaseAddress = Server.WebUrl;
        return Task.CompletedTask;
    }

    async Task<JsonNode> Get(string path) => (await http.GetFromJsonAsync<JsonNode>(path))!;

    async Task<JsonNode> Post(string path, object body) =>
        (await (await http.PostAsJsonAsync(path, body)).Content.ReadFromJsonAsync<JsonNode>())!;

    /// <summary>Behind a router, the server knows itself by an address that friends outside can't reach.</summary>
    [Fact]
    public async Task Games_are_directed_by_the_host_name_they_connected_with()
    {
        const string Name = "larks.example";
        TestClient player = await AddPlayer(1, "Larks");
        http.DefaultRequestHeaders.Host = $"{Name}:10003";
        Assert.Equal(Name, (string)(await Get("getCh"))["domainName"]!);
        Assert.Equal(Name, (string)(await Post("chatServerInfo/1", new { securityKey = player.SecurityKey }))["server_dns"]!);
        for (int i = 0; i < 2; i++)
        {
            var answer =
                await player.Ask<sGAME_ANS_MULTIPLAY_CHANNEL_MOVE>(new sGAME_REQ_MULTIPLAY_CHANNEL_MOVE
                {
                    chType = eCHANNEL_TYPE.FRIENDLY_MODE
                });
            Assert.Equal(Name, answer.domainName.Text());
            await player.Connect();
            await player.Ask<sGAME_ANS_MULTIPLAY_CHANNEL_ENTER>(new sGAME_REQ_MULTIPLAY_CHANNEL_ENTER
            {
                vexaKey = 1,
                securityKey = player.SecurityKey
            });
        }
    }

    [Fact]
    public async Task Rounds_add_up_in_the_public_records()
    {
        using var player = new TestClient(Server.WebUrl);
        await player.Login();
        await player.NameTeam("Larks");
        foreach ((int score, float drive) in ((int, float)[])[(-1, 210.5f), (0, 180f)])
        {
            sGAME_REQ_SINGLE_GAME_RESULT round = TestClient.GoodRound(await player.StartRound(eCHAR_TYPE.D03));
            SCOREINFO scores = round.@params.singleGameResult.scoreInfo;
            (scores.score[4], scores.totalShotCnt, scores.bestDrive) = (score, 34, drive);
            round.@params.shotRecord.Add(new SHOT_RECORD { type = (byte)eSHOT_RECORD_TYPE.PUTT_TOTAL, shotCnt = [9, 0, 0, 0, 0, -7] });
            round.@params.courseRecord.Add(new COURSE_RECORD_PACKET
            {
                courseId = 101, totalScore = (sbyte)score, playholeCnt = 9, puttCnt = 15,
            });
            await player.Finish(round);
        }

        JsonNode game = await Get("GAMERECORD/Larks/1/");
        Assert.Equal((68, 18, 17, 1, 210.5f, (int)eCHAR_TYPE.D02), (
            (int)game["shotCnt"]!, (int)game["totalPlayHoleCnt"]!, (int)game["parCnt"]!,
            (int)game["birdieCnt"]!, (float)game["bestDriveDist"]!, (int)game["leaderCharIndex"]!));
        Assert.Equal("[18,0,0,0,0,0]", (await Get("SHOTRECORD/Larks/1/2/"))["shotCnt"]!.ToJsonString());
        foreach (eCHAR_TYPE golfer in (eCHAR_TYPE[])[eCHAR_TYPE.ALL, eCHAR_TYPE.D03])
        {
            JsonNode course = Assert.Single((await Get($"COURSERECORD/Larks/1/{(int)golfer}/")).AsArray())!;
            Assert.Equal((101, -1, -1, 18, 30), ((int)course["courseId"]!, (int)course["totalScore"]!, (int)course["bestScore"]!,
                (int)course["playholeCnt"]!, (int)course["puttCnt"]!));
        }
        Assert.Empty((await Get("COURSERECORD/Larks/1/0/")).AsArray());

        sGAME_REQ_SINGLE_GAME_RESULT sharedRound = TestClient.GoodRound(await player.StartRound(eCHAR_TYPE.D03));
        sharedRound.@params.courseRecord.Add(new COURSE_RECORD_PACKET { courseId = 101, playholeCnt = 9 });
        // the second golfer is a friend's
        sharedRound.@params.holePlayInfos =
            [[new SHOT_INFO_SINGLE_GAME { charIndex = eCHAR_TYPE.D03 }, new SHOT_INFO_SINGLE_GAME { charIndex = eCHAR_TYPE.D01 }]];
        await player.Finish(sharedRound);
        Assert.Equal((27, 18), (await CountHoles(eCHAR_TYPE.ALL), await CountHoles(eCHAR_TYPE.D03)));

        async Task<int> CountHoles(eCHAR_TYPE golfer) =>
            (int)Assert.Single((await Get($"COURSERECORD/Larks/1/{(int)golfer}/")).AsArray())!["playholeCnt"]!;
    }

    [Fact]
    public async Task League_rounds_are_in_the_records_too()
    {
        using var player = new TestClient(Server.WebUrl);
        await player.Login();
        await player.NameTeam("Larks");
        var season =
            await player.Ask<sGAME_ANS_SINGLE_LEAGUE_SEASON_START>(new sGAME_REQ_SINGLE_LEAGUE_SEASON_START
            {
                divisionIndex = 1,
                stageIndex = 1
            });
        var round = await player.Ask<sGAME_ANS_SINGLE_LEAGUE_GAME_START>(new sGAME_REQ_SINGLE_LEAGUE_GAME_START
        { seasonId = season.seasonId, gameOrderIndex = 1, charDeck = [eCHAR_TYPE.D01] });
        Assert.Equal(0, (await player.Ask<sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT>(new sGAME_REQ_SINGLE_LEAGUE_GAME_RESULT
        {
            singleGameKey = round.singleGameInfo.singleGameKey, rank = 1,
            shotRecord = [new SHOT_RECORD { type = (byte)eSHOT_RECORD_TYPE.PUTT_TOTAL, shotCnt = [9, 0, 0, 0, 0, 0] }],
        })).err);
        Assert.Equal("[9,0,0,0,0,0]", (await Get("SHOTRECORD/Larks/1/2/"))["shotCnt"]!.ToJsonString());
    }

    [Fact]
    public async Task Only_a_player_himself_adds_to_his_honours_and_never_more_than_there_are()
    {
        const int TenPars = 5;
        using var player = new TestClient(Server.WebUrl);
        await player.Login();
        foreach ((long device, int total) in ((long, int)[])[(8, 9), (7, -5), (7, 8), (7, 8), (7, 4)])
            await Post("achievements", new { player = 1, did = device, achievement = TenPars, total });
        Assert.Equal(8, (int)(await Get("achievements/1"))[$"{TenPars}"]!);
        await Post("achievements", new { player = 1, did = 7, achievement = TenPars, total = int.MaxValue });
        Assert.Equal(10, (int)(await Get("achievements/1"))[$"{TenPars}"]!);
        await player.Ask<sGAME_ANS_ACCOUNT_RESET>(new sGAME_REQ_ACCOUNT_RESET { resetCode = ResetWord.Code });
        Assert.Equal(10, (int)(await Get("achievements/1"))[$"{TenPars}"]!); // it belongs to the player, not to the team
    }

    [Fact]
    public async Task A_profile_shows_the_current_grade_and_points()
    {
        using var player = new TestClient(Server.WebUrl);
        await player.Login();
        await player.NameTeam("Larks");
        await player.SetPoints(700);
        JsonNode game = await Get("GAMERECORD/Larks/1/");
        Assert.Equal((700, (int)eMATCH_GRADE.BRONZE), ((int)game["ladderPoint"]!, (int)game["matchGrade"]!));
    }

    [Theory]
    [InlineData(true, 500)]
    [InlineData(false, 0)]
    public async Task Cheats_work_only_on_a_server_for_testers(bool isForTesters, int gold)
    {
        await using GameServer other = await GameServer.Start(new IPEndPoint(IPAddress.Loopback, 0), Path.Combine(Folder, "testers.db"),
            options: new ServerOptions(AllowsCheats: isForTesters));
        using var player = new TestClient(other.WebUrl);
        await player.Login();
        var cheat = new sGAME_REQ_CHEAT_GETITEM { itemType = (byte)eITEM_TYPE.GOLD, cnt = 500 };
        Assert.Equal(gold, (await player.Ask<sGAME_ANS_CHEAT_GETITEM>(cheat)).itemInfo.itemCount);
    }

    [Fact]
    public async Task Others_see_a_golfers_equipment()
    {
        using var player = new TestClient(Server.WebUrl);
        await player.Login();
        await player.NameTeam("Larks");
        GEARITEM driver = (await player.Ask<sGAME_ANS_GEARS_INFO>(new sGAME_REQ_GEARS_INFO())).gearAllList.Single().Single();
        await player.Ask<sGAME_ANS_EQUIP_GEAR>(new sGAME_REQ_EQUIP_GEAR
        {
            charSlot = 1, gearType = (byte)eGEAR_TYPE.WOOD, itemUniqueId = driver.itemUniqueId,
        });

        JsonNode golfer = await Get("charInfoRecord/Larks/1/1");
        Assert.Equal((1, driver.itemId, driver.totalAbt[0]),
            ((int)golfer["level"]!, (int)golfer["equipWoodItemId"]!, (short)golfer["equipWoodTotalAbt"]!["0"]!));
        Assert.Equal("{}", (await Get("charInfoRecord/Larks/1/5")).ToJsonString());
    }

    [Fact]
    public void Perfect_shots_count_only_where_strokes_do()
    {
        var account = new Account(1, []);
        foreach (byte strokes in (byte[])[0, 10])
            GolfRecords.Add(
                account,
                new SINGLE_GAME_RESULT_PACKET_PARAMS { singleGameResult = { scoreInfo = { totalShotCnt = strokes, perfectShotCnt = 4 } } },
                []);
        Assert.Equal((10, 4), (account.Get<GAME_RECORD>().shotCnt, account.Get<GAME_RECORD>().perfectShotCnt));
    }

    /// <summary>Caddies don't take part in team matches, so their share is sent separately.</summary>
    [Fact]
    public void A_golfers_skills_and_caddie_bonuses_are_visible_to_others_too()
    {
        var account = new Account(1, []);
        account.All<CHARACTER_INFO>().Put(0, new CHARACTER_INFO { slotIndex = 0, costumeBookLevel = 2 });
        account.All<CHARACTER_SKILL_INFO>()
            .Put(101, new CHARACTER_SKILL_INFO { charIndex = 0, groupId = 101, level = 5, abilityId = 351010101 });
        account.All<CADDIE_INFO>().Put(2, new CADDIE_INFO { slotIndex = 2, equipCharSlot = 0, abt = [3, 0, 0, 0, 0], skill = [201000201] });
        JsonNode page = JsonNode.Parse(GolferPage.Of(account, 0))!;
        Assert.Equal((10 + 2 + 3 + 2) * 10, (int)page["otherAbt"]!["0"]!);
        Assert.Equal((3 + 2) * 10, (int)page["caddieAbt"]!["0"]!);
        Assert.Equal(1 * 10, (int)page["otherAbt"]!["1"]!);
    }

    [Fact]
    public async Task A_players_purse_is_private()
    {
        using var player = new TestClient(Server.WebUrl);
        await player.Login();
        await player.NameTeam("Larks");
        JsonNode summary = await Get("getGuestInfo/1");
        Assert.Equal("Larks", (string)summary["teamName"]!);
        Assert.Null(summary["cashMoney"]);
    }

    [Fact]
    public async Task Games_can_reach_a_server_over_IPv6()
    {
        if (!Socket.OSSupportsIPv6) return;
        await using GameServer other = await GameServer.Start(new IPEndPoint(IPAddress.IPv6Loopback, 0), Path.Combine(Folder, "others.db"));
        using var player = new TestClient(other.WebUrl);
        Assert.Equal(0, (await player.Login()).err);
    }

    [Fact]
    public async Task Played_holes_return_as_opponents()
    {
        const int HoleCount = 25;
        for (int i = 0; i < HoleCount; i++) Assert.Equal("{}", (await SaveHole($"{i}", "1", 150)).ToJsonString());
        await SaveHole("strong", "1", 220);
        await SaveHole("elsewhere", "2", 220);

        Assert.Equal("strong", await FindHole("getAiPlayDataForAuto/",
            new { holeId = 1010101, score = -1, powerStat = 230, holeCupIDX = 1, randKey = 0 }));
        Assert.Equal("elsewhere",
            await FindHole("getAiPlayDataForSingle/", new { holeId = 1010101, score = -1, holeCupIDX = 2, randKey = 4 }));
        var opponents = new HashSet<string?>();
        for (int key = 0; key < HoleCount; key++)
            opponents.Add(await FindHole("getAiPlayDataForSingle/", new { holeId = 1010101, score = -1, holeCupIDX = 1, randKey = key }));
        Assert.Equal(20, opponents.Count);
        Assert.DoesNotContain("0", opponents);
        Assert.Null(await FindHole("getAiPlayData/", new { holeId = 1010101, score = 0 }));
        var invalidHole = new { holeId = "1", powerStat = 1, score = "0", holeCupIDX = "1", playData = "?" };
        Assert.NotNull((await Post("savePlayDataForAI/", invalidHole))["errCode"]);

        Task<JsonNode> SaveHole(string hole, string cup, int power)
        {
            string playData = Convert.ToBase64String(Compression.Zip($$"""{"HoleId":1010101,"ShotTimelineList":[{}],"Name":"{{hole}}"}"""));
            return Post("savePlayDataForAI/", new { holeId = "1010101", powerStat = power, score = "-1", holeCupIDX = cup, playData });
        }

        async Task<string?> FindHole(string path, object request) =>
            (await Post(path, request))["playData"] is { } found
                ? (string?)JsonNode.Parse(Compression.Unzip(Convert.FromBase64String((string)found!)))!["Name"] : null;
    }

    public static TheoryData<string, Func<object>> ImpossibleHoles => new()
    {
        { "no such hole", static () => BuildHole(id: 42) },
        { "eight under par", static () => BuildHole(score: -8) },
        { "a cup that no green has", static () => BuildHole(cup: 9) },
        { "another hole's recording", static () => BuildHole(content: """{"HoleId":1010201,"ShotTimelineList":[{}]}""") },
        { "hardly any bytes that unfold to millions", static () => BuildHole(content: new string(' ', 5_000_000)) },
        { "no strokes", static () => BuildHole(content: """{"HoleId":1010101,"ShotTimelineList":[]}""") },
    };

    static object BuildHole(int id = 1010101, int score = -1, int cup = 1, string content = """{"HoleId":1010101,"ShotTimelineList":[{}]}""") =>
        new
        {
            holeId = $"{id}",
            powerStat = 200,
            score = $"{score}",
            holeCupIDX = $"{cup}",
            playData = Convert.ToBase64String(Compression.Zip(content))
        };

    [Theory]
    [MemberData(nameof(ImpossibleHoles))]
    public async Task Impossible_rounds_never_become_opponents(string description, Func<object> hole)
    {
        Assert.True((await Post("savePlayDataForAI/", hole()))["errCode"] is not null, description);
        Assert.Equal("{}", (await Post("savePlayDataForAI/", BuildHole())).ToJsonString());
    }

    [Fact]
    public async Task Rounds_are_kept_only_for_those_who_played_them()
    {
        using var player = new TestClient(Server.WebUrl);
        await player.Login();
        uint key = player.SecurityKey;
        Assert.NotNull((await SaveReplay(key + 1))["errCode"]);
        Assert.NotNull((await Get($"tourReplay/{player.Key}/7"))["errCode"]);
        Assert.Equal("{}", (await SaveReplay(key)).ToJsonString());
        Assert.Equal("AQI=", (string?)(await Get($"tourReplay/{player.Key}/7"))["replayData"]);

        Task<JsonNode> SaveReplay(uint securityKey) => Post("saveTourReplay/",
            new { tourUniqueId = "7", userId = $"{player.Key}", equipItems = "hat", replayData = "AQI=", securityKey });
    }

    [Theory]
    [InlineData("teamRank/getOpponentList/Larks/1", "[]")]
    [InlineData("OpenInvitational/Rank/never/1/50", """{"rankList":[]}""")]
    [InlineData("OpenInvitational/Rank/99991231/1/50", """{"rankList":[]}""")]
    [InlineData("COURSERECORD/Larks/-9223372036854775808/1", "[]")]
    [InlineData("OpenInvitational/GetAIList/1/0/20260501/7", """{"aiTargets":[]}""")]
    [InlineData("userMatchRank/Larks/1/week", "{}")]
    [InlineData("getGuestInfo/5", "{}")]
    [InlineData("searchClubName/Zebras", """{"errCode":819,"errString":"NERR_NOT_EXIST_CLUB_ID"}""")]
    public async Task Missing_data_is_answered_as_empty(string path, string answer) =>
        Assert.Equal(answer, await http.GetStringAsync(path));
}
