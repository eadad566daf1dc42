namespace Plumefrolic;

/// <summary>All that is known of a player whose profile is open.</summary>
public sealed class ProfileView(long player, string name)
{
    public long Player => player;

    public string Name => name;

    public bool IsOwn => player == Login.playerID;

    public Profile Records { get; } = new();

    /// <summary>The player's own records, to compare another one's with.</summary>
    public GAME_RECORD Own { get; set; } = new();

    public Dictionary<int, COURSE_RECORD> OwnCourses { get; } = [];

    /// <summary>What the best hole of all was called. The records of courses know scores alone, and no hole in one.</summary>
    public string BestHole => Records.playerInfo.BestHole ?? GolfFigures.Sum(Records.courseDic.Values).BestHole;

    /// <summary>In ranked matches.</summary>
    public string MatchPoints => CTextData.GetTextFormat("PROFILE_POINTS", Records.playerInfo.ladderPoint);

    public GameModeAchiveInfo Progress { get; set; } = new();

    /// <summary>Null for who is in none.</summary>
    public ClanModel? Clan { get; set; }

    public SortedDictionary<eCHAR_TYPE, ProfileGolfer> Golfers { get; } = [];

    /// <summary>Who leads the team; the first golfer there is, if nothing is known of the leader.</summary>
    public ProfileGolfer? Leader =>
        Golfers.GetValueOrDefault((eCHAR_TYPE)Records.playerInfo.leaderCharIndex) ?? Golfers.Values.FirstOrDefault();
}
