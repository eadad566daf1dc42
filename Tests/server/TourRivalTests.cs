using System.Net.Http.Json;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using NetMessage;

namespace Plumefrolic.Tests;

public sealed class TourRivalTests : ServerTest
{
    static readonly TimeSpan Hour = TimeSpan.FromHours(1);

    TestClient larks = null!, wrens = null!;

    private protected override async Task OnServerStarted() => (larks, wrens) = (await AddPlayer(1, "Larks"), await AddPlayer(2, "Wrens"));

    static async Task<sGAME_ANS_TOUR_START> StartTour(TestClient player) =>
        await player.Ask<sGAME_ANS_TOUR_START>(new sGAME_REQ_TOUR_START());

    static async Task PlayRound(TestClient player, int overPar)
    {
        sGAME_REQ_SINGLE_GAME_RESULT result = TestClient.GoodRound(await player.StartRound(mode: eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR));
        Array.Fill(result.@params.singleGameResult.scoreInfo.score, overPar / result.@params.singleGameResult.scoreInfo.score.Length);
        Assert.Equal(0, (await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(result)).err);
    }

    /// <summary>The real players in a player's tour, each with the best round.</summary>
    async Task<string> DescribeRivals(TestClient player)
    {
        var info = await player.Ask<sGAME_ANS_TOUR_INFO>(new sGAME_REQ_TOUR_INFO());
        using var http = new HttpClient();
        HttpResponseMessage answer =
            await http.PostAsJsonAsync(new Uri(Server.WebUrl, "tourInfo/"), new { userId = "", players = info.tourUniqueIdGroup });
        JsonObject[] rivals =
            [.. JsonNode.Parse(await answer.Content.ReadAsStringAsync())!.AsArray().Select(static rival => rival!.AsObject())];
        Assert.Equal(SIZE_DEFINE.MAX_TOUR_RANK_COUNT, rivals.Length);
        return string.Join(", ", rivals.Where(static rival => long.Parse($"{rival["userVexaKey"]}") > 0)
            .Select(static rival => $"{rival["teamName"]} {rival["tourScore"]}").Order());
    }

    [Fact]
    public async Task Players_of_a_tier_meet_in_their_tours_and_final_ranks_are_paid()
    {
        TestClient finches = await AddPlayer(3, "Finches"), owls = await AddPlayer(4, "Owls");
        await StartTour(larks);
        await PlayRound(larks, -9);
        Clock.Now += Hour;
        await StartTour(finches);
        await PlayRound(finches, 0);
        Clock.Now += Hour * 3;
        await StartTour(wrens);
        Assert.Equal("Finches 0, Larks -9", await DescribeRivals(wrens));
        await PlayRound(wrens, -18);
        Assert.Equal("Finches 0, Wrens -18", await DescribeRivals(larks));
        Clock.Now += Hour * 8.5;
        await StartTour(owls); // too late for the first tours, early enough for the last
        await PlayRound(owls, 9);
        Assert.Equal(("Finches 0, Wrens -18", "Finches 0, Larks -9, Owls 9"), (await DescribeRivals(larks), await DescribeRivals(wrens)));

        Clock.Now += Hour * 12;
        await PlayRound(finches, -27);
        Assert.Equal("Finches 0, Wrens -18", await DescribeRivals(larks));
        Assert.Equal(2100, (await StartTour(larks)).rankingReward.itemCount); // only behind the Wrens
        Clock.Now += Hour * 30;
        Assert.Equal((3000, 2100), ((await StartTour(finches)).rankingReward.itemCount, (await StartTour(wrens)).rankingReward.itemCount));
    }

    [Fact]
    public async Task Tours_from_before_players_met_are_found_by_others()
    {
        await StartTour(larks);
        await PlayRound(larks, -9);
        await Restart(() =>
        {
            using var database = new SqliteConnection($"Data Source={Path.Combine(Folder, "players.db")};Pooling=False");
            database.Open();
            using SqliteCommand dropCommand = database.CreateCommand();
            dropCommand.CommandText = "DROP TABLE tourRound";
            dropCommand.ExecuteNonQuery();
        });
        await StartTour(wrens);
        Assert.Equal("Larks -9", await DescribeRivals(wrens));
    }

    [Fact]
    public async Task A_player_who_started_over_does_not_meet_his_former_self()
    {
        await StartTour(larks);
        await PlayRound(larks, -9);
        Assert.Equal(0, (await larks.Ask<sGAME_ANS_ACCOUNT_RESET>(new sGAME_REQ_ACCOUNT_RESET { resetCode = ResetWord.Code })).err);
        larks = await AddPlayer(1, "Larks");
        await StartTour(larks);
        Assert.Equal("", await DescribeRivals(larks));
    }
}
