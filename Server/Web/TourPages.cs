using System.Text.Json;

namespace Plumefrolic.Server;

/// <summary>The web page with the rivals in a tour and their results.</summary>
sealed class TourPages(TourRounds rounds) : IWebPages
{
    public void Map(WebApplication app) => app.MapPost("/tourInfo", (HttpRequest request) => WebAnswer.To(request, DescribeRivals));

    string DescribeRivals(JsonElement body)
    {
        JsonElement rivalIds = body.GetProperty("players");
        return rivalIds.GetArrayLength() == 0 ? "[]"
            : RecordJson.Write(rounds.GetRivals(TourPeriod.OfPlace(rivalIds[0].GetInt64())).Select(static rival => new
            {
                userVexaKey = $"{rival.Player}",
                tourUniqueId = $"{rival.Tour}",
                tourScore = $"{rival.Result.Score}",
                birdPoint = $"{rival.Result.BirdPoint}",
                teamName = rival.Name,
                charCnt = $"{rival.Team.Count}",
                charDeck = rival.Team.Select(static golfer => $"{golfer}"),
            }));
    }
}
