/*
 * Declares the notification of a new user level, the queries for coupons and tickets, and the
 * account reset with its code of 12 elements. The queries have no parameters, and their lists are
 * empty until filled.
 */
namespace NetMessage;

public sealed class sGAME_NOT_USER_LEVEL_UP : AsyncSocketClass
{
    public int userLevel;
    public int userExp;
    public int userGainExp;
}

public sealed class sGAME_REQ_COUPON_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_COUPON_INFO : Answer
{
    public List<COUPON_INFO> couponInfos = [];
}

public sealed class sGAME_REQ_ACCOUNT_RESET : AsyncSocketClass
{
    public sbyte[] resetCode = new sbyte[12];
}

public sealed class sGAME_ANS_ACCOUNT_RESET : Answer;

public sealed class sGAME_REQ_TICKET_INFO : AsyncSocketClass;

public sealed class sGAME_ANS_TICKET_INFO : Answer
{
    public List<TICKET_INFO> ticketInfos = [];
}
