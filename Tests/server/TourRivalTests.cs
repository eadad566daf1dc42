using System.Net.Http.Json;
using System.Text.Json.Nodes;
using Microsoft.Data.Sqlite;
using NetMessage;

namespace Plumefrolic.Tests;

public sealed class TourRivalTests : ServerTest
{
    static readonly TimeSpan Hour = TimeSpan.FromHours(1);

    TestClient larks = null!, wrens = null!;

    private protected override async Task Open() => (larks, wrens) = (await Come(1, "Larks"), await Come(2, "Wrens"));

    static async Task<sGAME_ANS_TOUR_START> Begin(TestClient player) => await player.Ask<sGAME_ANS_TOUR_START>(new sGAME_REQ_TOUR_START());

    static async Task Play(TestClient player, int overPar)
    {
        sGAME_REQ_SINGLE_GAME_RESULT result = TestClient.GoodRound(await player.StartRound(mode: eSINGLE_GAME_MODE.SINGLE_GAME_MODE_TOUR));
        Array.Fill(result.@params.singleGameResult.scoreInfo.score, overPar / result.@params.singleGameResult.scoreInfo.score.Length);
        Assert.Equal(0, (await player.Ask<sGAME_ANS_SINGLE_GAME_RESULT>(result)).err);
    }

    /// <summary>The real players in a player's tour, each with the best round.</summary>
    async Task<string> MetBy(TestClient player)
    {
        var info = await player.Ask<sGAME_ANS_TOUR_INFO>(new sGAME_REQ_TOUR_INFO());
        using var http = new HttpClient();
        HttpResponseMessage answer =
            await http.PostAsJsonAsync(new Uri(Server.Web, "tourInfo/"), new { userId = "", players = info.tourUniqueIdGroup });
        JsonObject[] all =
            [.. JsonNode.Parse(await answer.Content.ReadAsStringAsync())!.AsArray().Select(static rival => rival!.AsObject())];
        Assert.Equal(SIZE_DEFINE.MAX_TOUR_RANK_COUNT, all.Length);
        return string.Join(", ", all.Where(static rival => long.Parse($"{rival["userVexaKey"]}") > 0)
            .Select(static rival => $"{rival["teamName"]} {rival["tourScore"]}").Order());
    }

    [Fact]
    public async Task Players_of_a_tier_meet_in_their_tours_and_final_ranks_are_paid()
    {
        TestClient finches = await Come(3, "Finches"), owls = await Come(4, "Owls");
        await Begin(larks);
        await Play(larks, -9);
        Clock.Now += Hour;
        await Begin(finches);
        await Play(finches, 0);
        Clock.Now += Hour * 3;
        await Begin(wrens);
        Assert.Equal("Finches 0, Larks -9", await MetBy(wrens));
        await Play(wrens, -18);
        Assert.Equal("Finches 0, Wrens -18", await MetBy(larks));
        Clock.Now += Hour * 8.5;
        await Begin(owls); // too late for the first tours, early enough for the last
        await Play(owls, 9);
        Assert.Equal(("Finches 0, Wrens -18", "Finches 0, Larks -9, Owls 9"), (await MetBy(larks), await MetBy(wrens)));

        Clock.Now += Hour * 12;
        await Play(finches, -27);
        Assert.Equal("Finches 0, Wrens -18", await MetBy(larks));
        Assert.Equal(2100, (await Begin(larks)).rankingReward.itemCount); // only behind the Wrens
        Clock.Now += Hour * 30;
        Assert.Equal((3000, 2100), ((await Begin(finches)).rankingReward.itemCount, (await Begin(wrens)).rankingReward.itemCount));
    }

    [Fact]
    public async Task Tours_from_before_players_met_are_found_by_others()
    {
        await Begin(larks);
        await Play(larks, -9);
        await Restart(() =>
        {
            using var database = new SqliteConnection($"Data Source={Path.Combine(Folder, "players.db")};Pooling=False");
            database.Open();
            using SqliteCommand drop = database.CreateCommand();
            drop.CommandText = "DROP TABLE tourRound";
            drop.ExecuteNonQuery();
        });
        await Begin(wrens);
        Assert.Equal("Larks -9", await MetBy(wrens));
    }

    [Fact]
    public async Task A_player_who_started_over_does_not_meet_his_former_self()
    {
        await Begin(larks);
        await Play(larks, -9);
        Assert.Equal(0, (await larks.Ask<sGAME_ANS_ACCOUNT_RESET>(new sGAME_REQ_ACCOUNT_RESET { resetCode = ResetWord.Code })).err);
        larks = await Come(1, "Larks");
        await Begin(larks);
        Assert.Equal("", await MetBy(larks));
    }
}
