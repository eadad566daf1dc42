using System.Text.Json;

namespace Plumefrolic.Server;

/// <summary>
/// The web API: checks who a player is and says where the game socket listens. A refusal is an object with an error code and the key of
/// its text. Whatever isn't kept yet is answered as empty.
/// </summary>
sealed class WebApi(Identities identities, Func<int> gamePort, TimeProvider clock)
{
    public void Map(WebApplication app)
    {
        app.MapPost("/vexaAuth", Authenticate);
        app.MapGet("/getCh", Channel);
        app.MapGet("/getTargetEvent/{player}", () => "[]");
        app.MapGet("/CheckNewMail/{player}", () => "0");
        app.MapPost("/tourInfo", TellRivals);
        app.MapFallback(() => "{}");
    }

    async Task<string> Authenticate(HttpRequest request)
    {
        try
        {
            JsonElement body = await JsonSerializer.DeserializeAsync<JsonElement>(request.BodyReader);

            long player = body.GetProperty("player_id").GetInt64(), device = body.GetProperty("did").GetInt64();
            string token = body.GetProperty("Authorization").GetString() ?? "";
            if (player <= 0 || token == "") return Refuse(eNETWORK_ERROR_MSG.NERR_PARAM_VALUE_ERROR);
            return await identities.Admit(player, token, device) ? "OK" : Refuse(eNETWORK_ERROR_MSG.NERR_AUTHFAILED);
        }
        catch (JsonException)
        {
            return Refuse(eNETWORK_ERROR_MSG.NERR_JSON_ERROR);
        }
        catch (KeyNotFoundException)
        {
            return Refuse(eNETWORK_ERROR_MSG.NERR_PARAM_KEY_ERROR);
        }
        catch (Exception fault) when (fault is InvalidOperationException or FormatException)
        {
            return Refuse(eNETWORK_ERROR_MSG.NERR_PARAM_TYPE_ERROR);
        }
    }

    /// <summary>A game finds the socket where it has found the web API.</summary>
    string Channel(HttpContext context) => JsonSerializer.Serialize(new
    {
        chId = "1",
        domainName = context.Connection.LocalIpAddress!.MapToIPv4().ToString(),
        port = gamePort().ToString(),
    });

    /// <summary>How the players of a tour stand, by their numbers in it.</summary>
    async Task<string> TellRivals(HttpRequest request)
    {
        try
        {
            JsonElement body = await JsonSerializer.DeserializeAsync<JsonElement>(request.BodyReader);
            return JsonSerializer.Serialize(body.GetProperty("players").EnumerateArray().Select(id => Rival(id.GetInt64())));
        }
        catch (Exception fault) when (fault is JsonException or KeyNotFoundException or InvalidOperationException or FormatException
            or ArgumentOutOfRangeException)
        {
            return Refuse(eNETWORK_ERROR_MSG.NERR_JSON_ERROR);
        }
    }

    object Rival(long id)
    {
        (TourPeriod period, int number) = TourPeriod.OfRival(id);
        var rival = TourRival.Of(period, number, clock.GetUtcNow().UtcDateTime);
        return new
        {
            userVexaKey = $"{-1 - number}", // nobody's key, and yet another for each
            tourUniqueId = $"{id}",
            tourScore = $"{rival.Result.Score}",
            birdPoint = $"{rival.Result.BirdPoint}",
            teamName = rival.Name,
            charCnt = "1",
            charDeck = new[] { $"{(int)rival.Golfer}" },
        };
    }

    static string Refuse(eNETWORK_ERROR_MSG reason) => JsonSerializer.Serialize(new { errCode = (int)reason, errString = reason.ToString() });
}
