using System.Text.Json;

namespace Plumefrolic.Server;

/// <summary>The web API: checks who a player is, says where the game socket is, and answers whatever isn't kept yet as empty.</summary>
sealed class WebApi(Identities identities, Func<int> gamePort) : IWebPages
{
    /// <summary>Nobody is on these lists, as long as there are no ranked matches, clubs and invitationals.</summary>
    static readonly string[] EmptyLists =
    [
        "/matchRank/{**season}", "/getTargetEvent/{player}",
        "/clubRank/{**country}", "/recommendClub/{**country}", "/getJoinMemberIntroduction/{club}",
    ];

    static readonly string[] ClubPaths =
        ["/getClubInfo/{**club}", "/searchClubName/{name}", "/changeClubIntroduction", "/changeClubMark", "/setJoinMemberIntroduction"];

    public void Map(WebApplication app)
    {
        app.MapPost("/vexaAuth", (HttpRequest request) => WebAnswer.To(request, Authenticate));
        app.MapGet("/getCh", Channel);
        app.MapGet("/CheckNewMail/{player}", () => "0");
        app.MapGet("/guestVexaChange/{**accounts}", () => """{"ret":0}"""); // each key keeps its own account: there is nothing to move
        app.MapPost("/singleMode/getTriModeFriendInfos", () => """{"friendStageInfos":[]}""");
        foreach (string path in EmptyLists) app.Map(path, () => "[]");
        foreach (string path in ClubPaths) app.Map(path, () => WebAnswer.Refuse(eNETWORK_ERROR_MSG.NERR_NOT_EXIST_CLUB_ID));
        app.MapFallback(() => "{}");
    }

    async Task<string> Authenticate(JsonElement body)
    {
        long player = body.GetProperty("player_id").GetInt64(), device = body.GetProperty("did").GetInt64();
        string token = body.GetProperty("Authorization").GetString() ?? "";
        if (player <= 0 || token == "") throw new Refusal(eNETWORK_ERROR_MSG.NERR_PARAM_VALUE_ERROR);
        return await identities.Admit(player, token, device) ? "OK" : throw new Refusal(eNETWORK_ERROR_MSG.NERR_AUTHFAILED);
    }

    /// <summary>A game finds the socket where it has found the web API.</summary>
    string Channel(HttpContext context)
    {
        string here = ServerAddress.NameOf(context.Connection.LocalIpAddress!);
        return RecordJson.Write(new { chId = "1", domainName = here, port = $"{gamePort()}" });
    }
}
