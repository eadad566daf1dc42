/*
 * Plays ranked team matches against a test server and checks points, tickets, rewards, rankings
 * and match records. Requests of the game go through Player, while lists and records are read as
 * JSON from the web pages through GetJson. The usual path is GetSeason for the season's id,
 * StartMatch with that id, and EndMatch with the answer of StartMatch. Days and seasons pass by
 * moving Clock, and a few tests write to the database themselves.
 */
using System.Net.Http.Json;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using NetMessage;
using Plumefrolic.Server;

namespace Plumefrolic.Tests;

/// <summary>Team matches cost a ticket, count in their season and are paid, each only once.</summary>
public sealed class TeamMatchTests : TeamTest
{
    /// <summary>
    /// StartMatch uses this stage unless told otherwise. The page of the golfers' win rates takes
    /// it without the last digit, as 101.
    /// </summary>
    const int Stage = 1015;

    readonly HttpClient http = new();

    /// <summary>
    /// The first request of a season also brings its tickets, so the tests send it before they
    /// start a match.
    /// </summary>
    Task<sGAME_ANS_TEAM_RANK_DATA> GetSeason() => Player.Ask<sGAME_ANS_TEAM_RANK_DATA>(new sGAME_REQ_TEAM_RANK_DATA());

    async Task<JsonNode> GetJson(string path) => (await http.GetFromJsonAsync<JsonNode>(new Uri(Server.WebUrl, path)))!;

    /// <summary>
    /// Takes the first opponent of a newly requested list. The 20000 points are not his score from
    /// that list, which is 800 to 1200 for a new player. Keys come as text in the JSON and have to
    /// be parsed.
    /// </summary>
    async Task<sGAME_ANS_TEAM_RANK_GAME_START> StartMatch(int season, int stage = Stage)
    {
        JsonNode opponent = (await GetJson($"teamRank/getOpponentList/Larks/{Player.Key}"))[0]!;
        return await Player.Ask<sGAME_ANS_TEAM_RANK_GAME_START>(new sGAME_REQ_TEAM_RANK_GAME_START
        {
            seasonId = season, stageId = stage, opponentInfo = { vexaKey = long.Parse((string)opponent["vexaKey"]!), ladderPoint = 20000 },
        });
    }

    /// <summary>
    /// The key from the start's answer tells the server which match has ended, so the same match
    /// can be reported twice.
    /// </summary>
    Task<sGAME_ANS_TEAM_RANK_GAME_RESULT> EndMatch(sGAME_ANS_TEAM_RANK_GAME_START match, eRESULT result) =>
        Player.Ask<sGAME_ANS_TEAM_RANK_GAME_RESULT>(new sGAME_REQ_TEAM_RANK_GAME_RESULT
        {
            result = result,
            singleGameKey = match.singleGameInfo.singleGameKey
        });

    /// <summary>
    /// The cast lets a failed assertion show the error's name instead of a number.
    /// </summary>
    static eNETWORK_ERROR_MSG GetError(Answer answer) => (eNETWORK_ERROR_MSG)answer.err;

    [Fact]
    public async Task A_match_is_paid_once_and_moves_the_player_up_or_down()
    {
        sGAME_ANS_TEAM_RANK_DATA season = await GetSeason();
        // A new team has 1000 points, rank 0 as long as it has played no match, and gets three
        // tickets.
        Assert.Equal(
            (1000, 0, 3), (season.teamRankingInfo.ladderPoint, season.teamRankingInfo.rank, season.ticketReward.Single().itemCount));
        // Asking again in the same season must not bring tickets again.
        Assert.Empty((await GetSeason()).ticketReward);
        int id = season.teamRankingInfo.seasonId;
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_EQUAL_SEASONID, GetError(await StartMatch(id - 1)));
        // only open from a higher grade on
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE, GetError(await StartMatch(id, 1125)));

        sGAME_ANS_TEAM_RANK_GAME_START match = await StartMatch(id);
        // The same result is sent twice. The second answer must repeat the first one's points, and
        // the sum further down shows that they were added once.
        sGAME_ANS_TEAM_RANK_GAME_RESULT won = await EndMatch(match, eRESULT.WINNER), repeated = await EndMatch(match, eRESULT.WINNER);
        Assert.InRange(won.changeLP, 5, 45);
        // playLP holds the points from before the match, so the new total is playLP + changeLP.
        Assert.Equal((won.changeLP, 28, 1000), (repeated.changeLP, won.rewardItemInfo.Single().itemCount, won.playLP));
        sGAME_ANS_TEAM_RANK_GAME_RESULT givenUp = await EndMatch(await StartMatch(id), eRESULT.GIVEUP);
        Assert.True(givenUp.changeLP < 0 && givenUp.rewardItemInfo.Count == 0);
        // This start takes the third ticket, after the won match and the one given up. It succeeds
        // because the two refused starts above have cost nothing, and the next one fails because
        // three tickets are spent.
        Assert.Equal(0, (await StartMatch(id)).err);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_ENOUGH_TICKET, GetError(await StartMatch(id)));
        TEAMRANKING_INFO standing = (await GetSeason()).teamRankingInfo;
        // One victory and one defeat: the repeated report isn't counted, and the third match,
        // still open, is neither.
        Assert.Equal((1000 + won.changeLP + givenUp.changeLP, 1, 1), (standing.ladderPoint, standing.winCount, standing.loseCount));
        // A smaller number is a better rank, so the best one can't be greater than the present
        // one.
        Assert.InRange(standing.bestRank, 1, standing.rank);
        JsonArray matches = (await GetJson($"teamRank/getPlayRecordList/Larks/{Player.Key}/{id}/50")).AsArray();
        // The latest match comes first: "4" for the one given up, then "1" for the victory. The
        // open match isn't listed.
        Assert.Equal(["4", "1"], matches.Where(static entry => (string)entry!["playType"]! == "offense")
            .Select(static entry => (string)entry!["playResult"]!));
        // Both entries are the player's own attacks, so nobody has attacked him yet.
        Assert.Equal(2, matches.Count);
        // Other teams' attacks appear in the list once time has passed; a day is enough for at
        // least one.
        Clock.Now += TimeSpan.FromDays(1);
        matches = (await GetJson($"teamRank/getPlayRecordList/Larks/{Player.Key}/{id}/50")).AsArray();
        JsonNode defence = matches.First(static entry => (string)entry!["playType"]! == "defense")!;
        JsonNode detail = await GetJson($"teamRank/getPlayRecordDetail/Larks/{Player.Key}/{id}/{defence["playIndex"]}");
        // playRecord is JSON inside a JSON string, hence the second parse. Red_Deck is the
        // defending side, with one golfer for each of nine holes.
        Assert.Equal(9, JsonNode.Parse((string)detail["playRecord"]!)!["Red_Deck"]!.AsArray().Count);
        int opponentsGain = int.Parse((string)detail["opponentLPChange"]!);
        // The result is given from the player's side: "1" is his victory, so the opponent must
        // have lost points, and "2" is his defeat. Other results allow any change.
        Assert.True((string)defence["playResult"]! switch { "1" => opponentsGain < 0, "2" => opponentsGain > 0, _ => true });
    }

    /// <summary>The game sends its own number when the bag is closed, and needs an answer.</summary>
    [Fact]
    public async Task A_games_own_strength_figure_is_answered_but_not_trusted()
    {
        int strength = int.Parse((string)(await GetJson($"OVR/getOVR/Larks/{Player.Key}"))["OVR"]!);
        // Sends a figure 9000 too high. The answer must still be the one that the server gave
        // before.
        JsonNode answer = await GetJson($"OVR/updateOVR/Larks/{Player.Key}/{strength + 9000}");
        Assert.Equal($"{strength}", (string)answer["OVR"]!);
    }

    [Fact]
    public async Task An_opponents_profile_has_the_rankings_points()
    {
        int id = (await GetSeason()).teamRankingInfo.seasonId;
        foreach (JsonNode? entry in (await GetJson($"teamRank/getRanking/GLOBAL/{id}/5")).AsArray())
        {
            // Names are escaped because they become a part of the path.
            string playerPath = $"{Uri.EscapeDataString((string)entry!["userId"]!)}/{entry["vexaKey"]}";
            int points = (int)entry["score"]!;
            Assert.Equal(points, (int)(await GetJson($"GAMERECORD/{playerPath}"))["teamRankLadderPoint"]!);
            // The best points of a season can't be below the present ones.
            Assert.InRange((int)(await GetJson($"gameModeRecord/{playerPath}"))["teamRank"]!["bestLadderPoint"]!, points, 20000);
        }
    }

    [Fact]
    public async Task Only_the_player_learns_which_friends_are_in_the_ranking()
    {
        int id = (await GetSeason()).teamRankingInfo.seasonId;
        HousePlayer friend = HousePlayers.All[0];
        await FriendTests.RequestFriend(Player, friend.Name);
        await PassTime(Player, seconds: 10);
        Assert.Equal($"{friend.Key}", (string?)(await GetFriends(Player.SecurityKey)).AsArray().Single()!["vexaKey"]);
        // A wrong key brings an object with errCode, the right one an array. GetFriends parses the
        // text whatever the status code is, so it can return both.
        Assert.Equal((int)eNETWORK_ERROR_MSG.NERR_AUTHFAILED, (int)(await GetFriends(Player.SecurityKey + 1))["errCode"]!);

        async Task<JsonNode> GetFriends(uint key) => JsonNode.Parse(await (await http.PostAsJsonAsync(
            new Uri(Server.WebUrl, $"teamRank/getFriendRaking/Larks/{Player.Key}/{id}"), new JsonObject { ["securityKey"] = key }))
            .Content.ReadAsStringAsync())!;
    }

    [Fact]
    public async Task A_player_who_starts_over_finds_only_his_new_teams_matches()
    {
        int id = (await GetSeason()).teamRankingInfo.seasonId;
        // Takes attacks and defences alike, so the expected lists below also show that nobody has
        // attacked the team in the meantime.
        async Task<IEnumerable<string>> GetResults() => (await GetJson($"teamRank/getPlayRecordList/Larks/{Player.Key}/{id}/50"))
            .AsArray().Select(static entry => (string)entry!["playResult"]!);
        await EndMatch(await StartMatch(id), eRESULT.WINNER);
        Assert.Equal(["1"], await GetResults());
        // The reset also ends the old login for this test: the player logs in again and names his
        // team, as a newcomer does.
        await Player.Ask<sGAME_ANS_ACCOUNT_RESET>(new sGAME_REQ_ACCOUNT_RESET { resetCode = ResetWord.Code });
        await Player.Login();
        await Player.NameTeam("Larks");
        Assert.Empty(await GetResults());
        Clock.Now += TimeSpan.FromMinutes(1);
        // The new team asks for its season before it plays. Just a minute has passed, so the id
        // from before the reset is used again.
        await GetSeason();
        await EndMatch(await StartMatch(id), eRESULT.LOSE);
        // Exactly one result: the old team's victory hasn't come back with the new team's first
        // match.
        Assert.Equal(["2"], await GetResults());
    }

    /// <summary>Five holes decide the match. The game has calculated the others, but nobody has seen them.</summary>
    [Fact]
    public async Task Golfers_who_joined_later_can_also_win_the_most_on_played_holes()
    {
        // The match stays open while the reports arrive. They carry the player's key and security
        // key, but no key of a match.
        await StartMatch((await GetSeason()).teamRankingInfo.seasonId);
        await ReportVictory("D06", Player.SecurityKey);
        // If this report counted as well, D02 would have as many victories as D06.
        await ReportVictory("D02", Player.SecurityKey + 1); // sent by another player
        JsonArray rates = (await GetJson($"teamRank/getCharWinRate/{Stage / 10}")).AsArray();
        // The rates are text with a decimal point, which a parse in the computer's own culture
        // could misread.
        Assert.Equal("D06", (string)rates.MaxBy(
            static rate => float.Parse((string)rate!["winRate"]!, System.Globalization.CultureInfo.InvariantCulture))!["ID"]!);
        // D04 stands on the last four holes, which PlayHoleCount leaves out. He therefore keeps
        // 50.0, the rate of a golfer without counted holes.
        Assert.Equal("50.0", (string)rates.Single(static rate => (string)rate!["ID"]! == "D04")!["winRate"]!);

        Task ReportVictory(string golfer, uint key) =>
            http.PostAsJsonAsync(new Uri(Server.WebUrl, "teamRank/savePlayResult/"), new JsonObject
            {
                ["vexaKey"] = Player.Key, ["securityKey"] = key, ["playCaddie"] = "P01", ["playRecord"] = new JsonObject
                {
                    ["StageID"] = Stage, ["PlayHoleCount"] = 5, ["Blue_Deck"] = BuildNine(golfer, "D04"), ["Red_Deck"] = BuildNine("D01"),
                    ["Blue_Results"] = BuildNine("FIRST_"), ["Red_Results"] = BuildNine("SECOND_"),
                },
            });

        // BuildNine("D06", "D04") gives D06 five times and then D04 four times. Without a second
        // name, all nine entries are the same.
        static JsonArray BuildNine(string name, string? last = null) =>
            [.. Enumerable.Range(0, 9).Select(hole => (JsonNode)(hole < 5 ? name : last ?? name))];
    }

    /// <summary>Anybody can request the win rates. Reading 500 records for each request would stop the server for everybody.</summary>
    [Fact]
    public async Task Win_rates_do_not_read_many_matches_for_each_request()
    {
        // Opens the server's own database file beside it, so the records arrive without the server
        // taking part.
        using var database = new SqliteConnection($"Data Source={Path.Combine(Folder, "players.db")}");
        database.Open();
        for (int match = 0; match < 30; match++) AddVictory(match);
        string rate = await GetRate();
        // Makes sure that the inserted records count at all. Otherwise the comparison after the
        // next victory would prove nothing.
        Assert.NotEqual("50.0", rate);
        AddVictory(30);
        // The 31st victory must not show yet, because the rate is still the one calculated for the
        // previous request.
        Assert.Equal(rate, await GetRate());
        Clock.Advance(TimeSpan.FromMinutes(1));
        // After a minute the rate is calculated anew. It can't be the plain share of victories: 30
        // of 30 and 31 of 31 would both give 100, but the two rates must differ.
        Assert.NotEqual(rate, await GetRate());

        void AddVictory(int match) => Store.Execute(database, """
            INSERT INTO team_match (key, player, opponent, season, record)
                VALUES ($1, 1, 2, 1, '{"Caddie":"P01","Blue_Results":["WINNER"]}')
            """, $"{match}");

        async Task<string> GetRate() => (string)(await GetJson("teamRank/getCaddieWinRate")).AsArray()
            .Single(static rate => (string)rate!["ID"]! == "P01")!["winRate"]!;
    }

    /// <summary>Another device doesn't know the match. Its player only wants to begin something else.</summary>
    [Fact]
    public async Task Leaving_a_match_from_elsewhere_loses_it()
    {
        await StartMatch((await GetSeason()).teamRankingInfo.seasonId);
        // The request names no match. The second time none is open any more, and the answer must
        // still be free of errors, while loseCount below stays at one.
        for (int i = 0; i < 2; i++)
            Assert.Equal(0,
                (await Player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(new sGAME_REQ_SINGLE_GAME_RESULT { @params = { isGiveUp = true } })).err);
        TEAMRANKING_INFO standing = (await GetSeason()).teamRankingInfo;
        // The defeat takes points away, but the best value remains the 1000 from the beginning.
        Assert.Equal((1, true, 1000), (standing.loseCount, standing.ladderPoint < 1000, standing.bestLadderPoint));
    }

    [Fact]
    public async Task A_finished_season_is_paid_once()
    {
        int id = (await GetSeason()).teamRankingInfo.seasonId;
        await EndMatch(await StartMatch(id), eRESULT.WINNER);
        // A season lasts seven days, so this leads to the one with the next id.
        Clock.Now += TimeSpan.FromDays(7);
        TEAMRANKING_INFO next = (await GetSeason()).teamRankingInfo;
        // Points and victories start afresh, and lastSeasonId names the season whose reward can be
        // claimed.
        Assert.Equal((id + 1, id, 1000, 0), (next.seasonId, next.lastSeasonId, next.ladderPoint, next.winCount));
        var request = new sGAME_REQ_TEAM_RANK_SEASON_REWARD { reqSeasonId = id };
        Assert.Equal(
            [140, 15], (await Player.Ask<sGAME_ANS_TEAM_RANK_SEASON_REWARD>(request)).rewardItem.Select(static item => item.itemCount));
        // The same request again must be refused, or the reward could be collected repeatedly.
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_NOT_EQUAL_SEASONID, GetError(await Player.Ask<sGAME_ANS_TEAM_RANK_SEASON_REWARD>(request)));
        Clock.Now += TimeSpan.FromDays(7);
        // The player hasn't played in the second season, so a week later there is no season to be
        // paid for.
        Assert.Equal(0, (await GetSeason()).teamRankingInfo.lastSeasonId);
    }

    [Fact]
    public async Task A_player_stays_in_an_old_seasons_ranking_after_several_new_ones()
    {
        int id = (await GetSeason()).teamRankingInfo.seasonId;
        int points = 0;
        for (int season = id; season < id + 3; season++)
        {
            sGAME_ANS_TEAM_RANK_GAME_RESULT won = await EndMatch(await StartMatch(season), eRESULT.WINNER);
            // Remembers the total after the first season's match, which the old ranking must still
            // show at the end.
            if (season == id) points = won.playLP + won.changeLP;
            Clock.Now += TimeSpan.FromDays(7);
            // Brings the player into the new season before the next round of the loop starts a
            // match there.
            await GetSeason();
        }
        JsonArray ranked = (await GetJson($"teamRank/getRanking/GLOBAL/{id}/100")).AsArray();
        // Single fails if the player is missing from the old ranking, and also if he is listed
        // twice.
        Assert.Equal(points, (int)ranked.Single(entry => (string)entry!["vexaKey"]! == $"{Player.Key}")!["score"]!);
    }

    [Fact]
    public async Task Ladder_presents_are_taken_once_and_in_order()
    {
        int id = (await GetSeason()).teamRankingInfo.seasonId;
        Task<sGAME_ANS_TEAM_RANK_PROGRESS_REWARD> ClaimPresent(int point) =>
            Player.Ask<sGAME_ANS_TEAM_RANK_PROGRESS_REWARD>(new sGAME_REQ_TEAM_RANK_PROGRESS_REWARD { reqSeasonId = id, rewardId = point });
        // The answer holds a list of lists, and this present is a single item in a single inner
        // list.
        Assert.Equal(5, (await ClaimPresent(1)).rewardItem.Single().Single().itemCount);
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE, GetError(await ClaimPresent(1)));
        // The second present is refused, too: the first has been taken, but the player hasn't
        // played a match.
        Assert.Equal(eNETWORK_ERROR_MSG.NERR_BAD_PACKET_PARAM_VALUE, GetError(await ClaimPresent(2)));
    }

    [Fact]
    public async Task Opponents_are_of_similar_strength_and_bring_familiar_golfers()
    {
        JsonArray opponents = (await GetJson($"teamRank/getOpponentList/Larks/{Player.Key}")).AsArray();
        Assert.Equal(10, opponents.Count);
        eCHAR_TYPE[] ownGolfers =
            [.. (await Player.Ask<sGAME_ANS_CHARLIST_INFO>(new sGAME_REQ_CHARLIST_INFO())).charInfos.Select(
                static golfer => (eCHAR_TYPE)golfer.slotIndex)];
        foreach (JsonNode? opponent in opponents)
        {
            // A new player has 1000 points, so opponents may differ by 200 at most.
            Assert.InRange((int)opponent!["score"]!, 800, 1200);
            // par5 packs several golfers into one number. Unpack separates them, and each must be
            // one that the player owns.
            Assert.All(TeamDeck.Unpack(long.Parse((string)opponent["defenceInfo"]!["par5"]!)),
                golfer => Assert.Contains(golfer, ownGolfers));
        }
    }

    [Fact]
    public async Task Requesting_other_opponents_brings_different_ones()
    {
        async Task<string[]> GetOpponents() =>
            [.. (await GetJson($"teamRank/getOpponentList/Larks/{Player.Key}"))
                .AsArray().Select(static opponent => (string)opponent!["vexaKey"]!)];
        // The second list is requested after the first has arrived, and must not share a single
        // opponent with it.
        string[] first = await GetOpponents(), second = await GetOpponents();
        Assert.Equal(first.Length, second.Length);
        Assert.Empty(first.Intersect(second));
    }

    [Fact]
    public async Task Only_a_players_own_golfers_defend()
    {
        // Puts one golfer in the first of nine places and leaves the other eight empty.
        Task<sGAME_ANS_TEAM_RANK_DEFENCE_SET> SetDefender(eCHAR_TYPE golfer) =>
            Player.Ask<sGAME_ANS_TEAM_RANK_DEFENCE_SET>(new sGAME_REQ_TEAM_RANK_DEFENCE_SET
            {
                teamRankingDefenceInfo = TeamDeck.Pack([golfer, .. Enumerable.Repeat(eCHAR_TYPE.NONE, 8)], eCADDIE_TYPE.NONE),
            });
        Assert.Equal(0, (await SetDefender(eCHAR_TYPE.D01)).err);
        // The player doesn't own D06, and the deck after it has no golfer at all. Both must be
        // refused.
        Assert.NotEqual(0, (await SetDefender(eCHAR_TYPE.D06)).err);
        Assert.NotEqual(0, (await SetDefender(eCHAR_TYPE.NONE)).err);
        var deck = await Player.Ask<sGAME_ANS_TEAM_RANK_DEFENCE_DECK>(new sGAME_REQ_TEAM_RANK_DEFENCE_DECK());
        // Holds if par5 / 1000 is 255, so for 255000 to 255999; the last three digits don't
        // matter. The deck is read after the two refused requests, which must not have replaced
        // it.
        Assert.Equal(1255, deck.teamRankingDefenceInfo.par5 / 1000 + 1000);
    }

    /// <summary>Holes for which no golfer was chosen have one, too.</summary>
    [Fact]
    public async Task Match_records_keep_the_defenders_of_that_time()
    {
        int id = (await GetSeason()).teamRankingInfo.seasonId;
        await EndMatch(await StartMatch(id), eRESULT.WINNER);
        eCHAR_TYPE[] golfers = [eCHAR_TYPE.D01, eCHAR_TYPE.D02];
        // Each golfer is set as defender and then has a day in which other teams attack, D01 on
        // the first and D02 on the second.
        foreach (eCHAR_TYPE golfer in golfers)
        {
            Assert.Equal(0, (await Player.Ask<sGAME_ANS_TEAM_RANK_DEFENCE_SET>(new sGAME_REQ_TEAM_RANK_DEFENCE_SET
            {
                teamRankingDefenceInfo = TeamDeck.Pack([golfer, .. Enumerable.Repeat(eCHAR_TYPE.NONE, 8)], eCADDIE_TYPE.NONE),
            })).err);
            Clock.Now += TimeSpan.FromDays(1);
        }
        var defenderNames = new List<string>();
        foreach (JsonNode? match in (await GetJson($"teamRank/getPlayRecordList/Larks/{Player.Key}/{id}/50"))
            .AsArray().Where(static entry => (string)entry!["playType"]! == "defense"))
        {
            JsonNode detail = await GetJson($"teamRank/getPlayRecordDetail/Larks/{Player.Key}/{id}/{match!["playIndex"]}");
            // Although one place of the deck was filled, the nine holes must name the same golfer.
            // Single fails if a second name or an empty place turns up.
            defenderNames.Add(JsonNode.Parse((string)detail["playRecord"]!)!["Red_Deck"]!.AsArray()
                .Select(static golfer => (string)golfer!).Distinct().Single());
        }
        // The list begins with the latest match, so D02 comes before D01. Distinct keeps that
        // order and reduces several attacks on a day to one name.
        Assert.Equal(golfers.Select(static golfer => $"{golfer}").Reverse(), defenderNames.Distinct());
    }

    [Fact]
    public async Task A_match_reported_hole_by_hole_has_each_defender_on_his_assigned_holes()
    {
        int id = (await GetSeason()).teamRankingInfo.seasonId;
        await EndMatch(await StartMatch(id), eRESULT.WINNER);
        eCHAR_TYPE[] defenders = [eCHAR_TYPE.D01, eCHAR_TYPE.D02, eCHAR_TYPE.D03]; // on par 5, 4 and 3
        // The deck is built in blocks of TeamDeck.Size, in the order of the defenders: par 5
        // first, then par 4, then par 3.
        await Player.Ask<sGAME_ANS_TEAM_RANK_DEFENCE_SET>(new sGAME_REQ_TEAM_RANK_DEFENCE_SET
        {
            teamRankingDefenceInfo =
                TeamDeck.Pack([.. defenders.SelectMany(static golfer => Enumerable.Repeat(golfer, TeamDeck.Size))], eCADDIE_TYPE.NONE),
        });
        Clock.Now += TimeSpan.FromDays(1);
        JsonNode defence = (await GetJson($"teamRank/getPlayRecordList/Larks/{Player.Key}/{id}/50"))
            .AsArray().First(static entry => (string)entry!["playType"]! == "defense")!;
        JsonNode record =
            JsonNode.Parse(
                (string)(await GetJson($"teamRank/getPlayRecordDetail/Larks/{Player.Key}/{id}/{defence["playIndex"]}"))["playRecord"]!)!;
        // The pars come from the stage in the record. A par of 5 gives index 0 and so D01, 4 gives
        // D02, and 3 gives D03.
        Assert.Equal(Stages.GetPars((int)record["StageID"]!).Select(par => $"{defenders[5 - par]}"),
            record["Red_Deck"]!.AsArray().Select(static golfer => (string)golfer!));
    }

    /// <summary>
    /// Changes the stored account of player 1, the one that TeamTest adds, as a part of a restart.
    /// Wait is needed because the action isn't asynchronous and the store is disposed at its end,
    /// so the account must be saved by then.
    /// </summary>
    Task SetPoints(int points) => Restart(() =>
    {
        using var store = new Store(Path.Combine(Folder, "players.db"), Clock);
        Account account = store.Load(1);
        account.Change<TeamStanding>(standing => standing.Info.ladderPoint = points);
        store.Save(account).Wait();
    });

    [Fact]
    public async Task Nobody_loses_more_points_than_he_has()
    {
        int id = (await GetSeason()).teamRankingInfo.seasonId;
        await SetPoints(2);
        // With two points left, a defeat takes two, and the total stops at 0.
        Assert.Equal(-2, (await EndMatch(await StartMatch(id), eRESULT.LOSE)).changeLP);
        Assert.Equal(0, (await GetSeason()).teamRankingInfo.ladderPoint);
    }

    [Fact]
    public async Task Equal_teams_have_distinct_ranks_everywhere()
    {
        int id = (await GetSeason()).teamRankingInfo.seasonId;
        await EndMatch(await StartMatch(id), eRESULT.WINNER);
        // Gives the player exactly the points of one house player, so that two teams are equal.
        await SetPoints(TeamEntry.OfHouse(HousePlayers.All[30], id).Points);
        TEAMRANKING_INFO standing = (await GetSeason()).teamRankingInfo;
        int rank = standing.rank;
        Assert.Equal(rank, standing.bestRank); // no match has brought the player there
        JsonArray ranked = (await GetJson($"teamRank/getRanking/GLOBAL/{id}/100")).AsArray();
        // Ranks begin at 1 and the list at 0. The player must stand where his own season data
        // says.
        Assert.Equal($"{Player.Key}", (string)ranked[rank - 1]!["vexaKey"]!);
        // The next entry has the same points, so this really is a tie, and the two still have
        // different ranks.
        Assert.Equal((int)ranked[rank - 1]!["score"]!, (int)ranked[rank]!["score"]!);
    }
}
