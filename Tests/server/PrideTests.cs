using System.Net.Http.Json;
using System.Text.Json;
using System.Text.Json.Nodes;
using NetMessage;

namespace Plumefrolic.Tests;

/// <summary>Trophies depend on what players have done. Their places are stored with other small things that everybody may see.</summary>
public sealed class PrideTests : TeamTest
{
    const int Feather = 1, Ace = 12;

    readonly HttpClient http = new();

    private protected override async Task OnServerStarted()
    {
        await base.OnServerStarted();
        DisposeAtEnd(http).BaseAddress = Server.WebUrl;
    }

    async Task<JsonNode> CallDataStore(string method, object arguments, uint? key = null)
    {
        JsonObject body = JsonSerializer.SerializeToNode(arguments)!.AsObject();
        (body["userId"], body["securityKey"]) = (Player.Key, key ?? Player.SecurityKey);
        return (await (await http.PostAsJsonAsync($"dataStore/{method}", body)).Content.ReadFromJsonAsync<JsonNode>())!;
    }

    async Task<(int Progress, eCHAR_TYPE Owner)> Ask(int trophyId)
    {
        JsonNode trophy = (await http.GetFromJsonAsync<JsonNode>($"prides/{Player.Key}"))!["prides"]!.AsArray()
            .First(entry => (int)entry!["id"]! == trophyId)!;
        return ((int)trophy["progress"]!, (eCHAR_TYPE)(int)trophy["owner"]!);
    }

    [Fact]
    public async Task Only_an_earned_trophy_stands_beside_a_golfer()
    {
        await CallDataStore("set", new { data = $$"""{"pride-{{Feather}}":"D03","pride-{{Ace}}":"D02"}""" });
        Assert.Equal((0, eCHAR_TYPE.NONE), await Ask(Feather));
        sGAME_REQ_SINGLE_GAME_RESULT round = TestClient.GoodRound(await Player.StartRound(eCHAR_TYPE.D02));
        (round.@params.singleGameResult.scoreInfo.score[4], round.@params.singleGameResult.scoreInfo.totalShotCnt) = (-1, 34);
        await Player.Finish(round);
        Assert.Equal((1, eCHAR_TYPE.D03), await Ask(Feather));
        Assert.Equal((0, eCHAR_TYPE.NONE), await Ask(Ace));
        foreach ((eCHAR_TYPE golfer, int trophyId) in ((eCHAR_TYPE, int)[])[(eCHAR_TYPE.D02, 0), (eCHAR_TYPE.D03, Feather)])
            Assert.Equal(trophyId,
                (int?)(await http.GetFromJsonAsync<JsonNode>($"charInfoRecord/Larks/{Player.Key}/{(int)golfer}"))!["equipPride"] ?? 0);
    }

    [Fact]
    public async Task Players_keep_small_notes_nobody_else_can_change()
    {
        Assert.Null((await CallDataStore("set", new { key = "tune", value = "lark" }))["errCode"]);
        Assert.NotNull((await CallDataStore("set", new { key = "tune", value = "crow" }, Player.SecurityKey + 1))["errCode"]);
        Assert.NotNull((await CallDataStore("set", new { key = "tune", value = new string('x', 201) }))["errCode"]);
        Assert.NotNull(
            (await CallDataStore(
                "set", new
                {
                    data = JsonSerializer.Serialize(Enumerable.Range(0, 101).ToDictionary(static i => $"{i}", static i => "x"))
                }))["errCode"]);
        Assert.NotNull((await CallDataStore("set", new { data = "null and void" }))["errCode"]);
        Assert.Equal("lark", (string?)(await CallDataStore("get", new { key = "tune" }))["data"]);
        Assert.Equal("""{"tune":"lark"}""", (string?)(await CallDataStore("getMyData", new { }))["myData"]);
        Assert.Equal($$"""{"{{Player.Key}}":"lark"}""", (string?)(await CallDataStore("getUsersData", new { key = "tune" }))["usersData"]);
        Assert.Equal($$"""{"{{Player.Key}}":"lark"}""",
            (string?)(await CallDataStore("getUsersData",
                new { key = "tune", players = (string[])["4711", $"{Player.Key}"] }))["usersData"]);
        Assert.Equal("{}", (string?)(await CallDataStore("getUsersData", new { key = "tune", players = (string[])["4711"] }))["usersData"]);
        Assert.Equal($$"""{"{{Player.Key}}":"1"}""",
            (string?)(await CallDataStore("getUsersData", new { key = "hum", players = (string[])["4711", $"{Player.Key}"] }))["leaders"]);
        await CallDataStore("set", new { key = "tune", value = "" });
        Assert.Equal("{}", (string?)(await CallDataStore("getMyData", new { }))["myData"]);
    }
}
