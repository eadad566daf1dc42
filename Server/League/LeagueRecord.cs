namespace Plumefrolic.Server;

/// <summary>A player's state in the league. The rivals and their results are calculated from the season's ID.</summary>
sealed class LeagueRecord
{
    /// <summary>0 if there is no current season.</summary>
    public int SeasonId { get; set; }

    /// <summary>The highest season ID so far. IDs are never reused.</summary>
    public int LastSeason { get; set; }

    /// <summary>The highest division in which the player can play.</summary>
    public int MaxDivision { get; set; } = 1;

    public int Division { get; set; }
    public eSINGLE_LEAGUE_TYPE Type { get; set; }
    public eGEAR_TYPE Gear { get; set; }

    /// <summary>Which of three courses is used for each round.</summary>
    public byte Stage { get; set; }

    public eSINGLE_LEAGUE_STATE State { get; set; }

    /// <summary>The final ranks in the regular season and in its finals; 0 before their end.</summary>
    public byte RegularRank { get; set; }
    public byte PostRank { get; set; }

    public List<LeagueRound> Rounds { get; set; } = [];

    public int PerfectShots { get; set; }
    public int FieldSkills { get; set; }
    public int MatchWins { get; set; }

    /// <summary>The matches won in previous seasons.</summary>
    public int EarlierMatchWins { get; set; }

    /// <summary>The last paid season, with its answer, which is repeated if the game hasn't received it.</summary>
    public int PaidSeason { get; set; }
    public byte[] PaidAnswer { get; set; } = [];
}

/// <summary>A player's results in a round: the best attempt, and the number of attempts.</summary>
sealed class LeagueRound
{
    public int Group { get; set; }

    /// <summary>The index in its group.</summary>
    public int Index { get; set; }

    public int Score { get; set; }

    /// <summary>0 if no attempt counts.</summary>
    public byte Rank { get; set; }

    public int RankPoint { get; set; }
    public int BirdPoint { get; set; }

    /// <summary>The points that the round has added to the league's gear.</summary>
    public int GearPoint { get; set; }

    /// <summary>The largest contribution of a single attempt; 0 if it is unknown, and all points come from one attempt.</summary>
    public int GearGain { get; set; }

    public int Tries { get; set; }
}
