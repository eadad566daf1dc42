namespace Plumefrolic.Server;

/// <summary>A player's standing in team matches, now and in the last season played.</summary>
sealed class TeamStanding
{
    public TEAMRANKING_INFO Info { get; set; } = new();

    /// <summary>The matches of this season. Only players who have played are paid at its end.</summary>
    public int Played { get; set; }

    /// <summary>The points with which the season began.</summary>
    public int FirstPoints { get; set; } = TeamPoints.Initial;

    /// <summary>The season to which <see cref="TEAMRANKING_INFO.beforeLadderPoint"/> belongs.</summary>
    public int LastPlayedSeason { get; set; }

    /// <summary>The final points of the latest seasons played. The hall of fame needs them long afterwards.</summary>
    public Dictionary<int, int> Past { get; set; } = [];

    /// <summary>Also valid before the player's first season has begun.</summary>
    public int GetPoints() => Info.seasonId == 0 ? TeamPoints.Initial : Info.ladderPoint;

    /// <summary>When the team was founded. Nobody could attack it before.</summary>
    public DateTime Founded { get; set; }

    /// <summary>The earlier defences of this season, the oldest first. They are needed to show past matches.</summary>
    public List<PastDefence> PastDefences { get; set; } = [];

    /// <summary>Keeps the best place, however briefly the player held it.</summary>
    public void UpdateBestRank(int rank) => Info.bestRank = Info.bestRank == 0 ? rank : Math.Min(Info.bestRank, rank);

    // Totals of all seasons
    public int TotalPlayed { get; set; }
    public int TotalWon { get; set; }
    public int TotalLost { get; set; }
}

sealed record PastDefence(DateTime Until, TEAMRANKING_DEFENCE_INFO Defence);
