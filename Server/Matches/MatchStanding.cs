namespace Plumefrolic.Server;

/// <summary>How a player stands in ranked matches.</summary>
sealed class MatchStanding
{
    /// <summary>The season that it belongs to, by its first day. An old one hasn't been closed yet.</summary>
    public DateTime Season { get; set; }

    public sCACHE_MATCH_INFO Info { get; set; } = new()
    {
        gradeLevel = 1, bestGradeLevel = 1, allTimeBestGradeLevel = 1, matchBoxLevel = 1,
        lastPlayTime = MatchRules.Never.DBTIMESTAMP(),
        switchMatchLastPlayTime = MatchRules.Never.DBTIMESTAMP(),
        lastHoleInOneBoxGainTime = MatchRules.Never.DBTIMESTAMP(),
        matchBoxCoinLastChargedTime = MatchRules.Never.DBTIMESTAMP(),
        matchBoxCoinGauge = (ushort)MatchRules.MostGauge,
    };

    /// <summary>The flags that the last match has brought, until they are used.</summary>
    public int CupInFlags { get; set; }

    /// <summary>Whether they bring a box.</summary>
    public bool HasFullRow() => CupInFlags >= MatchRules.FlagsInRow(Info.grade);

    /// <summary>Matches lost one after the other.</summary>
    public int LosingStreak { get; set; }

    /// <summary>Matches that nobody has won. Those of long ago stand among the lost ones.</summary>
    public int Drawn { get; set; }

    /// <summary>What the player has done in the last seasons, by their first days.</summary>
    public Dictionary<DateTime, MatchRecord> Records { get; set; } = [];

    /// <summary>Matches of the seasons before.</summary>
    public int EarlierRounds { get; set; }

    /// <summary>Matches of all seasons. Those of long ago weren't always kept, but their wins were.</summary>
    public int CountRounds() => Math.Max(EarlierRounds + Records.Values.Sum(static season => season.Rounds), Info.totalWin + Drawn);
}
