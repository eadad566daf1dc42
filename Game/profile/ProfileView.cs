namespace Plumefrolic;

/// <summary>The data of the player whose profile is open.</summary>
public sealed class ProfileView(long playerId, string name)
{
    public long PlayerId => playerId;

    public string Name => name;

    public bool IsOwn => playerId == Login.playerID;

    public Profile Records { get; } = new();

    /// <summary>The player's own records, for comparison.</summary>
    public GAME_RECORD OwnRecord { get; set; } = new();

    public Dictionary<int, COURSE_RECORD> OwnCourseRecords { get; } = [];

    /// <summary>The name of the best result on any hole. The records of courses contain only scores, and no holes in one.</summary>
    public string BestResultName => Records.playerInfo.BestResultName ?? GolfStatistics.Sum(Records.courseDic.Values).BestResultName;

    /// <summary>In ranked matches.</summary>
    public string MatchPointsText => CTextData.GetTextFormat("PROFILE_POINTS", Records.playerInfo.ladderPoint);

    public GameModeAchiveInfo Progress { get; set; } = new();

    /// <summary>Null if the player isn't in one.</summary>
    public ClanModel? Clan { get; set; }

    public SortedDictionary<eCHAR_TYPE, ProfileGolfer> Golfers { get; } = [];

    /// <summary>The leader of the team, or the first golfer if the leader is unknown.</summary>
    public ProfileGolfer? Leader =>
        Golfers.GetValueOrDefault((eCHAR_TYPE)Records.playerInfo.leaderCharIndex) ?? Golfers.Values.FirstOrDefault();
}
