/*
 * Covers club membership: creating a club, joining, accepting or refusing applicants, appointing,
 * expelling, leaving and changing the join option. A REQ type states the wish, the matching ANS
 * type, derived from Answer, reports to the requester, and NOT types bring changes without being a
 * reply. Answers that affect the club's standing also carry clubScore, so the receiver need not
 * ask again.
 */
namespace NetMessage;

public sealed class sGAME_REQ_CLUB_CREATE : AsyncSocketClass
{
    public CLUB_MAIN_INFO clubMainInfo = new();
}

public sealed class sGAME_ANS_CLUB_CREATE : Answer
{
    /// <summary>
    /// Identifies the new club; the request cannot contain it because the club does not exist yet.
    /// It ends in ID here and in the join request but in Id elsewhere, and C# treats these as
    /// different names.
    /// </summary>
    public long clubUniqueID;
    public int clubScore;
    public CLUB_MAIN_INFO clubMainInfo = new();
}

public sealed class sGAME_NOT_CREATE_CLUB_REMAIN_MONEY : AsyncSocketClass
{
    public byte payMoneyType;
    /// <summary>
    /// The balance left, not the price paid, so a receiver should overwrite its stored amount
    /// instead of subtracting.
    /// </summary>
    public int remainMoney;
}

public sealed class sGAME_REQ_CLUB_MEMBER_JOIN : AsyncSocketClass
{
    public long clubUniqueID;
    public byte joinOption;
}

public sealed class sGAME_ANS_CLUB_MEMBER_JOIN : Answer
{
    public long clubUniqueId;
    public int clubScore;
    public List<CLUB_MEMBER> clubMemberList = [];
}

public sealed class sGAME_REQ_CLUB_MEMBER_ACCEPT : AsyncSocketClass
{
    /// <summary>
    /// Names the applicant alone. The club is not in the message, so the handler has to find it
    /// from the sender.
    /// </summary>
    public long acceptVexaKey;
}

public sealed class sGAME_ANS_CLUB_MEMBER_ACCEPT : Answer
{
    public int clubScore;
    public CLUB_MEMBER acceptClubMember = new();
}

public sealed class sGAME_NOT_CLUB_JOIN : AsyncSocketClass
{
    public long clubUniqueId;
    public int clubScore;
    public List<CLUB_MEMBER> clubMemberList = [];
}

public sealed class sGAME_REQ_CLUB_MEMBER_REFUSE : AsyncSocketClass
{
    public long refuseVexaKey;
}

public sealed class sGAME_ANS_CLUB_MEMBER_REFUSE : Answer
{
    public long refuseVexaKey;
}

public sealed class sGAME_REQ_CLUB_MEMBER_JOIN_CANCEL : AsyncSocketClass;

public sealed class sGAME_ANS_CLUB_MEMBER_JOIN_CANCEL : Answer
{
    public long clubUniqueId;
}

public sealed class sGAME_REQ_CLUB_MEMBER_APPOINT : AsyncSocketClass
{
    public long appointVexaKey;
    public byte position;
}

public sealed class sGAME_ANS_CLUB_MEMBER_APPOINT : Answer
{
    public long appointVexaKey;
    public byte position;
}

public sealed class sGAME_NOT_CLUB_MEMBER_APPOINT : AsyncSocketClass
{
    /// <summary>
    /// Holds no member key, unlike the answer, so the message does not itself say whose position it
    /// is.
    /// </summary>
    public byte position;
}

public sealed class sGAME_REQ_CLUB_MEMBER_EXPULSION : AsyncSocketClass
{
    public long expulsionVexaKey;
}

public sealed class sGAME_ANS_CLUB_MEMBER_EXPULSION : Answer
{
    public int clubScore;
    public long expulsionVexaKey;
}

public sealed class sGAME_NOT_CLUB_MEMBER_EXPULSION : AsyncSocketClass
{
    public long clubUniqueId;
}

public sealed class sGAME_REQ_CLUB_MEMBER_LEAVE : AsyncSocketClass
{
    public long clubUniqueId;
}

public sealed class sGAME_ANS_CLUB_MEMBER_LEAVE : Answer
{
    public long clubUniqueId;
}

public sealed class sGAME_REQ_CLUB_MEMBER_LOAD : AsyncSocketClass
{
    public long clubUniqueId;
}

public sealed class sGAME_ANS_CLUB_MEMBER_LOAD : Answer
{
    public long clubUniqueId;
    public List<CLUB_MEMBER> clubMembers = [];
}

public sealed class sGAME_NOT_CLUB_MEMBER_UPDATE : AsyncSocketClass
{
    public CLUB_MEMBER updateClubMember = new();
    /// <summary>
    /// Tells the receiver how to apply updateClubMember, so it must be read before the record is
    /// merged into a member list.
    /// </summary>
    public eCLUB_MEMBER_UPDATE updateType;
}

public sealed class sGAME_REQ_CLUB_JOIN_OPTION_CHANGE : AsyncSocketClass
{
    public long clubUniqueId;
    /// <summary>
    /// Selects which setting the generic value below belongs to; value has no meaning without it.
    /// </summary>
    public byte changeOption;
    public int value;
}

public sealed class sGAME_ANS_CLUB_JOIN_OPTION_CHANGE : Answer
{
    public long clubUniqueId;
    public byte changeOption;
    public int value;
}

public sealed class sGAME_NOT_CLUB_MEMBER_SCORE_UPDATE : AsyncSocketClass
{
    public int userScore;
}
