/*
 * Serves the club mission screens: current missions, the club's log, the members' progress and the
 * reward claim. The requests are empty, so the handler must derive club and member from the
 * sender, and each has an ANS partner with the data.
 */
namespace NetMessage;

public sealed class sGAME_REQ_CLUB_MISSION : AsyncSocketClass;

public sealed class sGAME_ANS_CLUB_MISSION : Answer
{
    public int missionClubCoin;
    public int missionRandGroupSub;
    public List<CLUB_MISSION_INFO> missionInfo = [];
    public int myMissionPeriodId;
}

public sealed class sGAME_REQ_CLUB_MISSION_LOG : AsyncSocketClass;

public sealed class sGAME_ANS_CLUB_MISSION_LOG : Answer
{
    public List<CLUB_MISSION_LOG> missionLog = [];
}

public sealed class sGAME_REQ_CLUB_MISSION_MEMBER_LOG : AsyncSocketClass;

public sealed class sGAME_ANS_CLUB_MISSION_MEMBER_LOG : Answer
{
    public List<long> vVexaKey = [];
    /// <summary>
    /// One inner list per member, held apart from vVexaKey. Fill both in the same order, or an
    /// index will pair a key with another member's missions.
    /// </summary>
    public List<List<CLUB_MISSION_INFO>> vMemberMissionInfos = [];
}

public sealed class sGAME_REQ_CLUB_MISSION_REWARD : AsyncSocketClass;

public sealed class sGAME_ANS_CLUB_MISSION_REWARD : Answer
{
    public int gainClubCoin;
}
