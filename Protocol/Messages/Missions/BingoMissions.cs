/*
 * Carries the bingo mission exchange: reading the board, running the roulette, completing a
 * mission and claiming a bingo reward. Missions are claimed by missionID and bingo rewards by
 * rewardID, through separate requests. The NOT types have no request and report progress or the
 * finish on their own.
 */
namespace NetMessage;

public sealed class sGAME_REQ_BINGO_MISSION_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_BINGO_MISSION_INFO : Answer
{
    public BINGO_MISSION_FULL_INFO bingoMissionFullInfo = new();
    public List<byte> recvRewardInfo = [];
}

public sealed class sGAME_REQ_BINGO_MISSION_ROULETTE : AsyncSocketClass;

public sealed class sGAME_ANS_BINGO_MISSION_ROULETTE : Answer
{
    /// <summary>
    /// The whole board is returned again, so it replaces the one from the info answer.
    /// </summary>
    public BINGO_MISSION_FULL_INFO bingoMissionFullInfo = new();
}

public sealed class sGAME_REQ_BINGO_MISSION_COMPLETE : AsyncSocketClass
{
    public int missionID;
}

public sealed class sGAME_ANS_BINGO_MISSION_COMPLETE : Answer
{
    public List<ITEM_INFO> rewardItems = [];
}

public sealed class sGAME_NOT_BINGO_MISSION_UPDATE : AsyncSocketClass
{
    public int missionID;
    public int missionCount;
}

public sealed class sGAME_REQ_BINGO_COMPLETE : AsyncSocketClass
{
    public int rewardID;
}

public sealed class sGAME_ANS_BINGO_COMPLETE : Answer
{
    public List<ITEM_INFO> rewardItems = [];
}

public sealed class sGAME_NOT_BINGO_MISSION_FINISH : AsyncSocketClass;
