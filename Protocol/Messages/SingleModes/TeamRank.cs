/*
 * Runs ranked team games against a chosen opponent. The data answer gives the current ranking
 * state, the start request names season, stage and opponent, and the result request returns the
 * outcome for a change in LP and rank. Other messages read or set the defence deck, buy tickets,
 * and claim season or progress rewards, mostly by season id.
 */
namespace NetMessage;

public sealed class sGAME_REQ_TEAM_RANK_DATA : AsyncSocketClass;

public sealed class sGAME_ANS_TEAM_RANK_DATA : Answer
{
    public List<ITEM_INFO> ticketReward = [];
    public TEAMRANKING_INFO teamRankingInfo = new();
}

public sealed class sGAME_REQ_TEAM_RANK_GAME_START : AsyncSocketClass
{
    public int seasonId;
    public int stageId;
    /// <summary>
    /// The client sends the whole opponent record, not just an id.
    /// </summary>
    public TEAMRANKING_OPPONENT_INFO opponentInfo = new();
}

public sealed class sGAME_ANS_TEAM_RANK_GAME_START : Answer
{
    public int ladderPoint;
    public int rank;
    public SINGLEGAMEINFO singleGameInfo = new();
}

public sealed class sGAME_REQ_TEAM_RANK_GAME_RESULT : AsyncSocketClass
{
    public int seasonId;
    public eRESULT result;
    /// <summary>
    /// LP and rank go up with the result; the answer repeats playLP and adds changeLP and
    /// currentRank.
    /// </summary>
    public int playLP;
    public int playRank;
    /// <summary>
    /// 64 signed bytes, as in the other singleGameKey fields.
    /// </summary>
    public sbyte[] singleGameKey = new sbyte[64];
}

public sealed class sGAME_ANS_TEAM_RANK_GAME_RESULT : Answer
{
    public int seasonId;
    public eRESULT result;
    public int playLP;
    public int changeLP;
    public List<ITEM_INFO> rewardItemInfo = [];
    public int currentRank;
}

public sealed class sGAME_REQ_TEAM_RANK_DEFENCE_DECK : AsyncSocketClass;

public sealed class sGAME_ANS_TEAM_RANK_DEFENCE_DECK : Answer
{
    public TEAMRANKING_DEFENCE_INFO teamRankingDefenceInfo = new();
}

public sealed class sGAME_REQ_TEAM_RANK_DEFENCE_SET : AsyncSocketClass
{
    public TEAMRANKING_DEFENCE_INFO teamRankingDefenceInfo = new();
}

public sealed class sGAME_ANS_TEAM_RANK_DEFENCE_SET : Answer
{
    /// <summary>
    /// Returns a full defence record like the one sent, so the client can take its deck from the
    /// answer.
    /// </summary>
    public TEAMRANKING_DEFENCE_INFO teamRankingDefenceInfo = new();
}

public sealed class sGAME_REQ_TEAM_RANK_BUY_TICKET : AsyncSocketClass
{
    public int seasonId;
}

public sealed class sGAME_ANS_TEAM_RANK_BUY_TICKET : Answer
{
    public eITEM_TYPE remainMoneyType;
    public int remainMoney;
    /// <summary>
    /// The bought ticket arrives with the remaining balance, so both can be updated from one
    /// message.
    /// </summary>
    public ITEM_INFO buyTicket = new();
}

public sealed class sGAME_REQ_TEAM_RANK_SEASON_REWARD : AsyncSocketClass
{
    public int reqSeasonId;
}

public sealed class sGAME_ANS_TEAM_RANK_SEASON_REWARD : Answer
{
    public int reqSeasonId;
    public List<ITEM_INFO> rewardItem = [];
}

public sealed class sGAME_REQ_TEAM_RANK_PROGRESS_REWARD : AsyncSocketClass
{
    public int reqSeasonId;
    /// <summary>
    /// Picks one reward within the season, unlike the season reward request, which needs the season
    /// alone.
    /// </summary>
    public int rewardId;
}

public sealed class sGAME_ANS_TEAM_RANK_PROGRESS_REWARD : Answer
{
    public int reqSeasonId;
    public int rewardId;
    public List<List<ITEM_INFO>> rewardItem = [];
}
