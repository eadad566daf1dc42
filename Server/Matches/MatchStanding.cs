namespace Plumefrolic.Server;

/// <summary>A player's state in ranked matches.</summary>
sealed class MatchStanding
{
    /// <summary>The first day of the season. A past one hasn't been closed yet.</summary>
    public DateTime Season { get; set; }

    public sCACHE_MATCH_INFO Info { get; set; } = new()
    {
        gradeLevel = 1, bestGradeLevel = 1, allTimeBestGradeLevel = 1, matchBoxLevel = 1,
        lastPlayTime = MatchRules.Never.DBTIMESTAMP(),
        switchMatchLastPlayTime = MatchRules.Never.DBTIMESTAMP(),
        lastHoleInOneBoxGainTime = MatchRules.Never.DBTIMESTAMP(),
        matchBoxCoinLastChargedTime = MatchRules.Never.DBTIMESTAMP(),
        matchBoxCoinGauge = (ushort)MatchRules.MaxGauge,
    };

    /// <summary>The flags from the last match that haven't been used.</summary>
    public int CupInFlags { get; set; }

    /// <summary>Whether the flags give a box.</summary>
    public bool HasFullRow() => CupInFlags >= MatchRules.FlagsInRow(Info.grade);

    /// <summary>The number of consecutive defeats.</summary>
    public int LosingStreak { get; set; }

    /// <summary>The number of ties. Very old ones are counted as defeats.</summary>
    public int Drawn { get; set; }

    /// <summary>The player's results in the last seasons, by their first days.</summary>
    public Dictionary<DateTime, MatchRecord> Records { get; set; } = [];

    /// <summary>The number of matches in older seasons.</summary>
    public int EarlierRounds { get; set; }

    /// <summary>The number of matches in all seasons. For very old ones, only the wins may be known.</summary>
    public int CountRounds() => Math.Max(EarlierRounds + Records.Values.Sum(static season => season.Rounds), Info.totalWin + Drawn);
}
