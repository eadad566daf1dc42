/*
 * Runs a single-player league from season start to rewards. Starting a season picks the division,
 * league type and gear type, and returns the members and missions. Each match then has a start,
 * whose answer supplies the SINGLEGAMEINFO, and a result that reports the round. End messages
 * record the player's rank for the regular season and then the post season, after which rewards
 * are claimed by seasonId.
 */
namespace NetMessage;

public sealed class sGAME_REQ_SINGLE_LEAGUE_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_SINGLE_LEAGUE_INFO : Answer
{
    public int seasonId;
    public int maxDivisionIndex;
}

public sealed class sGAME_REQ_SINGLE_LEAGUE_SEASON_START : AsyncSocketClass
{
    /// <summary>
    /// The answer repeats division, league type and gear type beside the seasonId that later
    /// requests need.
    /// </summary>
    public int divisionIndex;
    public eSINGLE_LEAGUE_TYPE leagueType;
    public eGEAR_TYPE leagueGearType;
    public byte stageIndex;
}

public sealed class sGAME_ANS_SINGLE_LEAGUE_SEASON_START : Answer
{
    public int seasonId;
    public int divisionIndex;
    public eSINGLE_LEAGUE_TYPE leagueType;
    public eGEAR_TYPE leagueGearType;
    public List<SINGLE_LEAGUE_MEMBER> singleLeagueMembers = [];
    public List<eSINGLE_LEAGUE_MISSION> missionList = [];
}

public sealed class sGAME_REQ_SINGLE_LEAGUE_GAME_START : AsyncSocketClass
{
    public int seasonId;
    public eSINGLE_LEAGUE_GAME_TYPE gameType;
    /// <summary>
    /// With seasonId it picks out one match; start, result and competition give-up must use the
    /// same pair.
    /// </summary>
    public byte gameOrderIndex;
    public List<byte> singleLeagueBuff = [];
    public long friendVexaKey;
    public List<eCHAR_TYPE> charDeck = [];
}

public sealed class sGAME_ANS_SINGLE_LEAGUE_GAME_START : Answer
{
    public SINGLEGAMEINFO singleGameInfo = new();
    public eITEM_TYPE remainMoneyType;
    public int remainMoney;
    /// <summary>
    /// Repeats the friend chosen in the start request.
    /// </summary>
    public long friendVexaKey;
}

public sealed class sGAME_REQ_SINGLE_LEAGUE_GAME_RESULT : AsyncSocketClass
{
    public int seasonId;
    public bool isGiveUp;
    /// <summary>
    /// 64 signed bytes, the same size as in the continue and team rank result requests.
    /// </summary>
    public sbyte[] singleGameKey = new sbyte[64];
    public eSINGLE_LEAGUE_GAME_TYPE gameType;
    public byte gameOrderIndex;
    public bool isLeagueGearEquip;
    public byte rank;
    public int rankPoint;
    public SINGLEGAMERESULT singleGameResult = new();
    public List<HOLEINFO> holeInfo = [];
    /// <summary>
    /// Two levels: the outer list goes by hole and the inner one by the shots played there, so keep
    /// holes in playing order.
    /// </summary>
    public List<List<SHOT_INFO_SINGLE_GAME>> holePlayInfos = [];
    public List<COURSE_RECORD_PACKET> courseRecord = [];
    public List<SHOT_RECORD> shotRecord = [];
    public List<SPEND_ITEM> useSpendItem = [];
}

public sealed class sGAME_ANS_SINGLE_LEAGUE_GAME_RESULT : Answer
{
    public bool isGiveUp;
    public int totalScore;
    public int birdPoint;
    public byte rank;
    /// <summary>
    /// A ushort, so at most 65,535 experience per match.
    /// </summary>
    public ushort rewardExp;
    public eITEM_TYPE remainMoneyType;
    public int remainMoney;
    public List<ITEM_INFO> itemInfo = [];
    public List<REWARD_APPLY_INFO> rewardApplyInfo = [];
}

public sealed class sGAME_REQ_SINGLE_LEAGUE_REGULAR_END : AsyncSocketClass
{
    public int seasonId;
    /// <summary>
    /// Regular-season rank; postRank in the post-season message is a separate value.
    /// </summary>
    public byte regularRank;
}

public sealed class sGAME_ANS_SINGLE_LEAGUE_REGULAR_END : Answer
{
    public int seasonId;
    public byte regularRank;
}

public sealed class sGAME_REQ_SINGLE_LEAGUE_REWARD : AsyncSocketClass
{
    public int seasonId;
    /// <summary>
    /// Lists record categories for which the answer returns recordRankRewardItem, apart from the
    /// season and mission rewards.
    /// </summary>
    public List<eSINGLE_LEAGUE_RECORD_RANK_CATEGORY> recordRank = [];
}

public sealed class sGAME_ANS_SINGLE_LEAGUE_REWARD : Answer
{
    public int seasonId;
    public List<ITEM_INFO> rewardItem = [];
    public List<ITEM_INFO> recordRankRewardItem = [];
    public List<ITEM_INFO> missionRewardItem = [];
}

public sealed class sGAME_REQ_SINGLE_LEAGUE_POST_END : AsyncSocketClass
{
    public int seasonId;
    public byte postRank;
}

public sealed class sGAME_ANS_SINGLE_LEAGUE_POST_END : Answer
{
    public int seasonId;
    public byte postRank;
}

public sealed class sGAME_REQ_SINGLE_LEAGUE_GIVE_UP : AsyncSocketClass;

public sealed class sGAME_ANS_SINGLE_LEAGUE_GIVE_UP : Answer;

/// <summary>
/// Gives up one match, named by season and order, while sGAME_REQ_SINGLE_LEAGUE_GIVE_UP carries no
/// fields and so names no match.
/// </summary>
public sealed class sGAME_REQ_SINGLE_LEAGUE_COMPETITION_GIVE_UP : AsyncSocketClass
{
    public int seasonId;
    public byte gameOrderIndex;
}

public sealed class sGAME_ANS_SINGLE_LEAGUE_COMPETITION_GIVE_UP : Answer
{
    public int seasonId;
    public byte gameOrderIndex;
}

public sealed class sGAME_REQ_SINGLE_LEAGUE_PLAY_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_SINGLE_LEAGUE_PLAY_INFO : Answer
{
    public SINGLE_LEAGUE_INFO singleLeagueInfo = new();
    public List<eSINGLE_LEAGUE_GAME_TYPE> singleLeagueType = [];
    /// <summary>
    /// A list of lists, so an entry needs two indexes; don't assume inner lists of equal length.
    /// </summary>
    public List<List<SINGLE_LEAGUE_PLAY_INFO>> leaguePLayInfo = [];
}

public sealed class sGAME_REQ_SINGLE_LEAGUE_MEMBER : AsyncSocketClass;

public sealed class sGAME_ANS_SINGLE_LEAGUE_MEMBER : Answer
{
    public List<SINGLE_LEAGUE_MEMBER> singleLeagueMembers = [];
}
