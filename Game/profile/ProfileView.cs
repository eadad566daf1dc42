namespace Plumefrolic;

/// <summary>The data of the player whose profile is open.</summary>
public sealed class ProfileView(long player, string name)
{
    public long Player => player;

    public string Name => name;

    public bool IsOwn => player == Login.playerID;

    public Profile Records { get; } = new();

    /// <summary>The player's own records, for comparison.</summary>
    public GAME_RECORD Own { get; set; } = new();

    public Dictionary<int, COURSE_RECORD> OwnCourses { get; } = [];

    /// <summary>The name of the best result on any hole. The records of courses contain only scores, and no holes in one.</summary>
    public string BestHole => Records.playerInfo.BestHole ?? GolfStatistics.Sum(Records.courseDic.Values).BestHole;

    /// <summary>In ranked matches.</summary>
    public string MatchPoints => CTextData.GetTextFormat("PROFILE_POINTS", Records.playerInfo.ladderPoint);

    public GameModeAchiveInfo Progress { get; set; } = new();

    /// <summary>Null if the player isn't in one.</summary>
    public ClanModel? Clan { get; set; }

    public SortedDictionary<eCHAR_TYPE, ProfileGolfer> Golfers { get; } = [];

    /// <summary>The leader of the team, or the first golfer if the leader is unknown.</summary>
    public ProfileGolfer? Leader =>
        Golfers.GetValueOrDefault((eCHAR_TYPE)Records.playerInfo.leaderCharIndex) ?? Golfers.Values.FirstOrDefault();
}
