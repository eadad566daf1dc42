namespace Plumefrolic.Server;

/// <summary>How a player stands in team matches, and how he stood in the last season that he played.</summary>
sealed class TeamStanding
{
    public TEAMRANKING_INFO Info { get; set; } = new();

    /// <summary>Matches of this season. Only who has played is paid at its end.</summary>
    public int Played { get; set; }

    /// <summary>The points with which the season began.</summary>
    public int FirstPoints { get; set; } = TeamPoints.First;

    /// <summary>The season that <see cref="TEAMRANKING_INFO.beforeLadderPoint"/> is from.</summary>
    public int LastPlayedSeason { get; set; }

    /// <summary>The points at the end of each of the latest seasons that were played: the hall of fame asks for them long after.</summary>
    public Dictionary<int, int> Past { get; set; } = [];

    /// <summary>For those who don't know their season yet, too.</summary>
    public int PointsNow() => Info.seasonId == 0 ? TeamPoints.First : Info.ladderPoint;

    /// <summary>When the team came together: nobody could try its defence before.</summary>
    public DateTime Founded { get; set; }

    /// <summary>Who defended before in this season, the first first: the matches of then are still told.</summary>
    public List<PastDefence> PastDefences { get; set; } = [];

    /// <summary>The best place counts, however short the player held it.</summary>
    public void Reach(int place) => Info.bestRank = Info.bestRank == 0 ? place : Math.Min(Info.bestRank, place);

    // Of all seasons
    public int TotalPlayed { get; set; }
    public int TotalWon { get; set; }
    public int TotalLost { get; set; }
}

sealed record PastDefence(DateTime Until, TEAMRANKING_DEFENCE_INFO Defence);
