/*
 * Turns the server's list of season winners into records and shows each in a cell of a scrolling
 * list. The date isn't read from the answer but calculated from the season's number. Show stores
 * its entry, because ShowProfile needs it at a touch.
 */
using System.Text.Json.Nodes;

namespace Plumefrolic;

/// <summary>The winner of a season.</summary>
public sealed record TeamChampion(int Season, long Player, string Name)
{
    /// <summary>The day on which the season ended.</summary>
    public DateTime Date => Schedule.season_start.AddHours((double)Season * Schedule.season_cycle);

    /// <summary>
    /// The cycle is in hours: with a cycle of 168, season 2 ends 336 hours after season_start.
    /// </summary>
    static TeamMatchSchedule Schedule => TeamMatches.TeamMatchSchedule;

    /// <summary>
    /// A missing or unreadable number becomes 0 instead of making the whole list fail.
    /// </summary>
    public static List<TeamChampion> Parse(JsonNode? answer) => answer is not JsonArray winners ? []
        : [.. winners.OfType<JsonObject>()
            .Select(static winner => new TeamChampion((int)TeamRankLine.ParseNumber(winner["seasonId"]),
                TeamRankLine.ParseNumber(winner["vexaKey"]),
                $"{winner["teamName"]}"))];
}

/// <summary>A champion in the hall of fame.</summary>
public sealed class UITeamMatchHallOfFameRecord : InfinityCell<TeamChampion>
{
    public Q4Text m_winDateText;
    public Q4Text m_seasonWinner;

    TeamChampion champion = new(0, 0, "");

    protected override void Show(TeamChampion entry)
    {
        champion = entry;
        m_winDateText.text = $"{entry.Date.Year}/{entry.Date.Month}/{entry.Date.Day}";
        m_seasonWinner.text = entry.Name;
    }

    /// <summary>Does nothing on the player's own name.</summary>
    public void ShowProfile()
    {
        if (champion.Player != Login.playerID) PlayerProfile.ReqFriendGolfers(champion.Player, champion.Name);
    }
}
