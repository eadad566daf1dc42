using System.Globalization;

namespace Plumefrolic.Server;

/// <summary>
/// The web pages of the open invitational: its ranking, and the opponents whose recorded rounds a player can play against.
/// </summary>
sealed class InvitationalPages(Invitationals invitationals) : IWebPages
{
    const int MaxOpponents = 5, MaxRanks = 100;

    public void Map(WebApplication app)
    {
        app.MapGet("/OpenInvitational/Rank/{start}/{first:int}/{last:int}", DescribeRanking);
        app.MapGet("/OpenInvitational/GetAIList/{player:long}/{round:int}/{start}/{rank:int}", DescribeOpponents);
    }

    /// <summary>The players who have finished the round, the nearest in the ranking first. House players have no recordings.</summary>
    /// <param name="rank">The player's rank; 0 if there is none yet.</param>
    string DescribeOpponents(long player, int round, string start, int rank)
    {
        InvitationalEntry[] all = ReadDay(start) is { } day ? invitationals.Ranking(InvitationalSeason.At(day)) : [];
        return RecordJson.Write(new
        {
            aiTargets = all.Select(static (entry, index) => (Entry: entry, Place: index + 1))
                .Where(other => other.Entry.Player > 0 && other.Entry.Player != player
                    && (round == 0 ? other.Entry.First : other.Entry.Second).IsPlayed)
                .OrderBy(other => Math.Abs(other.Place - rank)).Take(MaxOpponents).Select(static other => other.Entry.Player),
        });
    }

    /// <summary>Null for an invalid date. The last possible year is invalid, too, because its last week would end after it.</summary>
    static DateTime? ReadDay(string start) =>
        DateTime.TryParseExact(start, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime day)
            && day.Year < DateTime.MaxValue.Year ? day : null;

    string DescribeRanking(string start, int first, int last)
    {
        if (ReadDay(start) is not { } day || last < first) return """{"rankList":[]}""";
        InvitationalEntry[] all = invitationals.Ranking(InvitationalSeason.At(day));
        return RecordJson.Write(new
        {
            rankList = all.Skip(Math.Max(first, 1) - 1).Take((int)Math.Min((long)last - first + 1, MaxRanks)).Select(entry => new
            {
                rank = Invitationals.GetRank(entry, all),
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
