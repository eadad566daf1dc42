/*
 * Starts, continues and finishes an ordinary single-player game. The start answer supplies the
 * SINGLEGAMEINFO, remaining money, caddie mission and field limits for play, and the result answer
 * returns score, rank and rewards.
 */
namespace NetMessage;

public sealed class sGAME_REQ_SINGLE_GAME_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_SINGLE_GAME_INFO : Answer
{
    public QUEST_INFO questInfo = new();
}

public sealed class sGAME_REQ_SINGLE_GAME_START : AsyncSocketClass
{
    /// <summary>
    /// The @ is needed because params is a C# keyword; the field's real name, as reflection sees
    /// it, is params.
    /// </summary>
    public SINGLE_GAME_START_PACKET_PARAMS @params = new();
}

public sealed class sGAME_ANS_SINGLE_GAME_START : Answer
{
    public DBTIMESTAMP playTime = new();
    public SINGLEGAMEINFO singleGameInfo = new();
    public byte playCount;
    /// <summary>
    /// A plain byte here, while other answers use eITEM_TYPE, so comparing it with that enum needs
    /// a cast.
    /// </summary>
    public byte remainMoneyType;
    public int remainMoney;
    public byte caddieMissionHoleIndex;
    public int caddieMissionId;
    public int caddieMissionRuleId;
    public byte maxFieldBoxCount;
    public List<byte> maxFreePuttingGuide = [];
    public List<SKILL> gainFieldSkills = [];
}

public sealed class sGAME_REQ_SINGLE_GAME_RESULT : AsyncSocketClass
{
    public SINGLE_GAME_RESULT_PACKET_PARAMS @params = new();
}

public sealed class sGAME_ANS_SINGLE_GAME_RESULT : Answer
{
    public bool isGiveUp;
    public int actId;
    public int birdPoint;
    public int totalScore;
    public int rank;
    /// <summary>
    /// Set apart from charDeck, whose own length doesn't update it, so fill both together.
    /// </summary>
    public byte charCnt;
    public List<eCHAR_TYPE> charDeck = [];
    public byte[] caddieDeck = new byte[6];
    public List<ITEM_INFO> itemInfo = [];
    public List<List<ITEM_INFO>> holeInOneRewards = [];
    public ushort rewardExp;
    public List<List<ITEM_INFO>> fieldBoxRewards = [];
    public List<REWARD_APPLY_INFO> rewardApplyInfo = [];
}

public sealed class sGAME_REQ_SINGLE_GAME_CONTINUE : AsyncSocketClass
{
    /// <summary>
    /// The same 64-element form as the singleGameKey in the league and team rank results.
    /// </summary>
    public sbyte[] singleGameKey = new sbyte[64];
}

public sealed class sGAME_ANS_SINGLE_GAME_CONTINUE : Answer;
