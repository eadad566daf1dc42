namespace Plumefrolic.Server;

/// <summary>Where a player is in the league. Who the rivals are, and how they do, follows from the season's number.</summary>
sealed class LeagueRecord
{
    /// <summary>0 between seasons.</summary>
    public int SeasonId { get; set; }

    /// <summary>The highest number that a season had: none comes twice.</summary>
    public int LastSeason { get; set; }

    /// <summary>The highest that the player may play in.</summary>
    public int MaxDivision { get; set; } = 1;

    public int Division { get; set; }
    public eSINGLE_LEAGUE_TYPE Type { get; set; }
    public eGEAR_TYPE Gear { get; set; }

    /// <summary>Which of the three courses each round is played on.</summary>
    public byte Stage { get; set; }

    public eSINGLE_LEAGUE_STATE State { get; set; }

    /// <summary>The places at the end of the season and of its finals; 0 before.</summary>
    public byte RegularRank { get; set; }
    public byte PostRank { get; set; }

    public List<LeagueRound> Rounds { get; set; } = [];

    public int PerfectShots { get; set; }
    public int FieldSkills { get; set; }
    public int MatchWins { get; set; }

    /// <summary>In the seasons before.</summary>
    public int EarlierMatchWins { get; set; }

    /// <summary>The last season that was paid, with the answer that said so: a game that never got it asks again.</summary>
    public int PaidSeason { get; set; }
    public byte[] PaidAnswer { get; set; } = [];
}

/// <summary>What a player has made of a round: the best try, and how many there were.</summary>
sealed class LeagueRound
{
    public int Group { get; set; }

    /// <summary>In its group.</summary>
    public int Index { get; set; }

    public int Score { get; set; }

    /// <summary>0 where no try counts.</summary>
    public byte Rank { get; set; }

    public int RankPoint { get; set; }
    public int BirdPoint { get; set; }

    /// <summary>What the lent gear has got of it.</summary>
    public int GearPoint { get; set; }

    /// <summary>The most that one try has added to that; 0 where that isn't known: then all is from one.</summary>
    public int GearGain { get; set; }

    public int Tries { get; set; }
}
