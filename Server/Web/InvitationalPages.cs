using System.Globalization;

namespace Plumefrolic.Server;

/// <summary>Tells who leads in the open invitational. Nobody's rounds are kept to be played against yet.</summary>
sealed class InvitationalPages(Invitationals invitationals) : IWebPages
{
    public void Map(WebApplication app)
    {
        app.MapGet("/OpenInvitational/Rank/{start}/{first:int}/{last:int}", Rank);
        app.MapGet("/OpenInvitational/GetAIList/{**of}", () => """{"aiTargets":[]}""");
    }

    string Rank(string start, int first, int last)
    {
        bool isDate = DateTime.TryParseExact(start, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime day);
        if (!isDate || last < first) return """{"rankList":[]}""";
        InvitationalEntry[] all = invitationals.Ranking(InvitationalSeason.At(day));
        return RecordJson.Write(new
        {
            rankList = all.Skip(Math.Max(first - 1, 0)).Take(last - first + 1).Select(static entry => new
            {
                vexaKey = entry.Player,
                teamName = entry.Name,
                firstRoundScore = entry.First.Score,
                secondRoundScore = entry.Second.Score,
                roundPlayCount = entry.RoundsPlayed,
                birdPoint = entry.BirdPoint,
                charDeck = entry.Team.Select(static golfer => $"{(int)golfer}"),
            }),
        });
    }
}
