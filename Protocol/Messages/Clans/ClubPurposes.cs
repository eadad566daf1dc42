/*
 * Carries the start, progress, rest and reward of a club purpose, plus the new-season notice. The
 * REQ and ANS types have no fields, so the details travel in the NOT types instead.
 */
namespace NetMessage;

public sealed class sGAME_REQ_CLUB_PURPOSE_START : AsyncSocketClass;

public sealed class sGAME_ANS_CLUB_PURPOSE_START : Answer;

public sealed class sGAME_REQ_CLUB_PURPOSE_REWARD : AsyncSocketClass;

public sealed class sGAME_ANS_CLUB_PURPOSE_REWARD : Answer;

public sealed class sGAME_NOT_COMMUNITY_REWARD : AsyncSocketClass
{
    public byte communityRewardType;
    /// <summary>
    /// A list of lists: the outer one starts empty, so a sender must create and add an inner list
    /// before it can put an item in.
    /// </summary>
    public List<List<ITEM_INFO>> rewardItemList = [];
}

public sealed class sGAME_NOT_CLUB_PURPOSE_PERFORM : AsyncSocketClass
{
    public long vexaKey;
    public int purposeCount;
}

public sealed class sGAME_NOT_CLUB_PURPOSE_START : AsyncSocketClass
{
    public CLUB_PURPOSE_INFO clubPurposeInfo = new();
    public List<long> purposeStartMember = [];
}

public sealed class sGAME_NOT_CLUB_PURPOSE_REST : AsyncSocketClass
{
    public List<CLUB_PURPOSE_MEMBER_INFO> changePurposeMemberInfos = [];
}

public sealed class sGAME_NOT_CLUB_NEW_SEASON : AsyncSocketClass;
